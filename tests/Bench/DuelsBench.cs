using Fennow.Game.Match.Ai;
using Fennow.Game.Tests.Match.Ai;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Bench;

/// <summary>
/// What a card, a hireling or an ability is worth. Two hard bots play each other with the same hero and the same deck, drawn
/// anew for each match, but one of them has it in the place of another. What needs a plan, which the bot does not have, is not judged by this.
/// </summary>
internal static class DuelsBench
{
    public static readonly string[] Kinds = ["cards", "hirelings", "abilities"];

    private const int DeckSize = 8;
    private const int HirelingSlots = 2;

    private static readonly string[] hirelings = [.. IdMappingTables.Spells.Where(static card => card.BackendSpellGroup >= IdMappingTables.FirstHireling).Select(static card => card.Id)];
    private static readonly string[] cards = [.. IdMappingTables.Spells.Select(static card => card.Id).Except(hirelings)];

    /// <param name="kind">One of <see cref="Kinds"/>.</param>
    /// <param name="arguments">The number of matches for each, then names; without names all of them.</param>
    public static void Run(string kind, string[] arguments)
    {
        if (arguments is not [var number, .. var names] || !int.TryParse(number, out var count) || count < 1)
        {
            Console.Error.WriteLine($"Write ./bench bots {kind} COUNT, and names unless it is to be all {kind}.");
            Environment.ExitCode = 1;
            return;
        }

        var all = kind switch { "cards" => cards, "hirelings" => hirelings, _ => Abilities() };
        if (!BotsBench.AreKnown(names, all))
        {
            return;
        }

        using var leagues = new BotLeagues();
        foreach (var name in all.Where(name => names.Length == 0 || names.Contains(name)))
        {
            var matches = leagues.Play(count, (league, match) => Play(league, name, match));
            var wins = matches.Index().Count(static match => match.Item.Ending is not null && match.Item.LeftWins == IsLeft(match.Index));
            Console.WriteLine($"{name,-40} {100.0 * wins / count:0} in 100");
        }
    }

    private static BotMatch Play(BotLeague league, string name, int match)
    {
        var random = new Random(match);
        var tried = league.Abilities.SingleOrDefault(ability => NameOf(ability) == name);
        var hero = new Contender(tried?.heroId ?? Draw(league.Heroes, 1)[0], Difficulty.HARD);
        var abilities = league.Abilities.Where(ability => ability.enabled && ability.heroId == hero.Hero && ability != tried).ToLookup(static ability => ability.passive, static ability => ability.order);
        int[] bothAbilities = [Draw(abilities[false], 1)[0], Draw(abilities[true], 1)[0]];
        var (deck, summoned) = (Draw(cards.Where(card => card != name), DeckSize), Draw(hirelings.Where(card => card != name), HirelingSlots));

        var pairing = new Pairing(match, hero, hero, Draw(league.Maps, 1)[0], LeftBegins: match / 2 % 2 == 0);
        return league.PlayPlans(pairing, new(Loadout: IsLeft(match) ? TakeTried : Take), new(Loadout: IsLeft(match) ? Take : TakeTried));

        T[] Draw<T>(IEnumerable<T> all, int count)
        {
            T[] shuffled = [.. all];
            random.Shuffle(shuffled);
            return shuffled[..count];
        }

        void Take(PlayerStaticInfo side)
        {
            (side.abilities, side.cards, side.minions) = ([.. bothAbilities], [.. deck.Select(EqualCards.Of)], [.. summoned.Select(EqualCards.Of)]);
            EqualCards.Raise(side);
        }

        void TakeTried(PlayerStaticInfo side)
        {
            Take(side);
            if (tried is not null)
            {
                side.abilities![tried.passive ? 1 : 0] = tried.order;
            }
            else
            {
                (hirelings.Contains(name) ? side.minions : side.cards)![0] = EqualCards.Of(name);
            }
        }
    }

    /// <summary>Whether the one with the tried thing plays in the person's place.</summary>
    private static bool IsLeft(int match) => match % 2 == 0;

    private static string[] Abilities()
    {
        using var league = new BotLeague();
        return [.. league.Abilities.Where(static ability => ability.enabled).Select(NameOf)];
    }

    private static string NameOf(CatalogueAbility ability) => IdMapping.GetHeroAbility(IdMapping.EnityDefinitionIdByHeroId(ability.heroId), ability.order).Name;
}
