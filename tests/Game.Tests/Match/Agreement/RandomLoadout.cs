/*
 * Turns a player's data into a random loadout that fits together: Equip picks the hero first, then
 * abilities of that hero, a deck and two hirelings, and makes the player own what the selected
 * preset names. The choices come from the given Random in a fixed order, so the same seed and
 * catalogue repeat them, and one more draw shifts those after it.
 */
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>Gives a player any hero, abilities, cards and hirelings, at any levels.</summary>
internal static class RandomLoadout
{
    public static void Equip(Player player, GameRules rules, Random random)
    {
        var content = rules.Catalogue.Content;
        var hero = random.Pick(content.heroes);
        // The upper bound of Next is exclusive, so the one added makes the highest level possible.
        player.Level = random.Next(1, rules.Settings.match.maxHeroLevel + 1);
        NewPlayers.Own(player, hero);

        var preset = player.Presets.First(static preset => preset.selected);
        (preset.heroId, preset.daySkinId, preset.nightSkinId) = (hero.id, hero.daySkin, hero.nightSkin);
        preset.selectedSkills = [Ability(isPassive: false), Ability(isPassive: true)];
        // Abilities learned before are kept. The old entry is replaced, so that the hero has just
        // one, and the union adds no ability twice.
        var learned = player.Abilities.Find(known => known.heroId == hero.id)?.learnedSkills ?? [];
        player.Abilities.RemoveAll(known => known.heroId == hero.id);
        player.Abilities.Add(new UserHeroDto { heroId = hero.id, learnedSkills = [.. learned.Union(preset.selectedSkills)] });
        preset.cards = Cards(Presets.DeckSize, areHirelings: false);
        var hirelings = Cards(2, areHirelings: true);
        (preset.hireling1, preset.hireling2) = (hirelings[0], hirelings[1]);

        int Ability(bool isPassive) => random.Pick(content.abilities.Where(ability => ability.heroId == hero.id && ability.passive == isPassive)).order;

        UserCardDto[] Cards(int count, bool areHirelings)
        {
            // FindAll returns a new array, so shuffling leaves the catalogue in order. Taking from
            // the front then gives different cards, and throws if there are too few.
            var cards = Array.FindAll(content.cards, card => card.hireling == areHirelings);
            random.Shuffle(cards);
            return Array.ConvertAll(cards[..count], Own);
        }

        UserCardDto Own(CatalogueCard card)
        {
            player.AddCard(card.id, copies: 1);
            var levels = Enumerable.Range(1, rules.Settings.cardLevels.copies.Length);
            // The card has to be added first, or there is nothing to set a level on. Only levels
            // for which a spell exists are drawn from.
            player.Card(card.id)!.currentLevel = random.Pick(levels.Where(level => IdMapping.ExistsSpellId(IdMapping.GetSpellId(card.id, level))));
            return new UserCardDto { cardId = card.id };
        }
    }

    public static T Pick<T>(this Random random, IEnumerable<T> choices)
    {
        // The copy runs through the choices once for both count and pick. With no choices the
        // index below throws.
        T[] all = [.. choices];
        return all[random.Next(all.Length)];
    }
}
