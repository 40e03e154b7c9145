/*
 * Checks, stores and selects the decks that a player has prepared. Save finds each preset by its
 * index, lets Problem judge it against the catalogue and then against the player's belongings, and
 * puts it in the old one's place. Stored cards carry only their ids; Complete adds the player's
 * present counts and levels when a preset is needed in full. Select moves the mark of the chosen
 * preset, which Save never changes.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Server.Hosting;
using Fennow.Server.Settings;

namespace Fennow.Server.Players;

/// <summary>What players take into matches: only what they own and what belongs together.</summary>
public sealed class Presets(GameRules rules)
{
    /// <summary>
    /// Exact, not a maximum; the two hirelings are not among these.
    /// </summary>
    public const int DeckSize = 8;

    /// <summary>With the player's own counts and levels on its cards.</summary>
    public static PresetDto Complete(Player player, PresetDto preset) => new()
    {
        presetIndex = preset.presetIndex,
        heroId = preset.heroId,
        daySkinId = preset.daySkinId,
        nightSkinId = preset.nightSkinId,
        cards = [.. preset.cards.Select(card => player.Card(card.cardId) ?? card)],
        hireling1 = player.Card(preset.hireling1!.cardId),
        hireling2 = player.Card(preset.hireling2!.cardId),
        selectedSkills = preset.selectedSkills,
        selectedWorldEnchant = preset.selectedWorldEnchant,
        selected = preset.selected,
    };

    /// <summary>Replaces the presets that came, by their index; which one is selected stays as it is.</summary>
    public Refusal? Save(Player player, PresetDto[] changed)
    {
        foreach (var preset in changed)
        {
            // A null preset finds no place, because null equals no index, and the check below then
            // stops before it reads the cards. An unknown index is refused too: saving adds no
            // presets.
            var place = player.Presets.FindIndex(known => known.presetIndex == preset?.presetIndex);
            if (place < 0 || preset.cards.Any(card => card is null))
            {
                return Refusal.InvalidValue;
            }

            if (Problem(player, preset) is { } refusal)
            {
                return refusal;
            }

            preset.selected = player.Presets[place].selected;
            // Drops the counts and levels that the client sent. Stored ones would also go stale as
            // soon as the player gained copies.
            preset.cards = [.. preset.cards.Select(Number)];
            preset.hireling1 = Number(preset.hireling1!);
            preset.hireling2 = Number(preset.hireling2!);
            player.Presets[place] = preset;
        }

        return null;
    }

    public static Refusal? Select(Player player, long? index)
    {
        // Comes before any change, so an unknown or missing index leaves the old selection
        // standing.
        if (!player.Presets.Exists(preset => preset.presetIndex == index))
        {
            return Refusal.InvalidValue;
        }

        player.Presets.ForEach(preset => preset.selected = preset.presetIndex == index);
        return null;
    }

    private static UserCardDto Number(UserCardDto card) => new() { cardId = card.cardId };

    private Refusal? Problem(Player player, PresetDto preset)
    {
        // Exactly two skills, and their order matters: the first must be active, the second
        // passive.
        if (preset is not { hireling1: { } first, hireling2: { } second, selectedSkills: [var active, var passive] })
        {
            return Refusal.InvalidValue;
        }

        var deck = preset.cards.Select(card => card.cardId).Distinct().ToList();
        // Both counts are needed: eight cards with one pair make only seven different ones, while
        // nine with one pair would still make eight.
        var fits = preset.cards.Length == DeckSize && deck.Count == DeckSize && deck.TrueForAll(card => IsCard(card, hireling: false))
            && first.cardId != second.cardId && IsCard(first.cardId, hireling: true) && IsCard(second.cardId, hireling: true)
            && IsSkin(preset.daySkinId, preset.heroId, SkinType.DAY) && IsSkin(preset.nightSkinId, preset.heroId, SkinType.NIGHT)
            && rules.Catalogue.Ability(preset.heroId, active) is { passive: false }
            && rules.Catalogue.Ability(preset.heroId, passive) is { passive: true };
        if (!fits)
        {
            return Refusal.InvalidValue;
        }

        // A hero without an entry has learned nothing, which ends in NotOwned below.
        var learned = player.Abilities.Find(hero => hero.heroId == preset.heroId)?.learnedSkills ?? [];
        var isOwned = player.Heroes.Contains(preset.heroId) && player.Skins.Contains(preset.daySkinId) && player.Skins.Contains(preset.nightSkinId)
            && deck.Append(first.cardId).Append(second.cardId).All(card => player.Card(card) is not null)
            && learned.Contains(active) && learned.Contains(passive);
        // Reached only by presets that the catalogue allows, so NotOwned means that the player
        // lacks a part of a valid one.
        return isOwned ? null : Refusal.NotOwned;
    }

    private bool IsCard(long id, bool hireling) => rules.Catalogue.Card(id) is { } card && card.hireling == hireling;

    /// <summary>
    /// The catalogue keeps the side as text, which must equal the name of the enum member.
    /// </summary>
    private bool IsSkin(long id, long hero, SkinType side) =>
        rules.Catalogue.Skin(id) is { } skin && skin.heroId == hero && skin.type == side.ToString();
}
