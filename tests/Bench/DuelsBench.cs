using Fennow.Game.Tests.Match.Ai;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Bench;

/// <summary>
/// What a card, a hireling or an ability is worth in a bot's hands. Two normal bots with the same hero play each other: four
/// of the card and four Sun Bolts against eight Sun Bolts, one hireling in the place of the Plush Bear, or an active ability
/// against the one that the hero starts with. What needs a plan, which the bot does not have, is not judged by this.
/// </summary>
internal static class DuelsBench
{
    public static readonly string[] Kinds = ["cards", "hirelings", "abilities"];

    private const int DeckSize = 8;
    private const string UsualCard = "SunBolt";
    private const string UsualHireling = "PlushDoll";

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

        using var leagues = new BotLeagues();
        foreach (var duel in (kind == "abilities" ? Abilities() : Cards(kind)).Where(duel => names.Length == 0 || names.Contains(duel.Name)))
        {
            var matches = leagues.Play(count, (league, match) => Play(league, duel, match));
            var wins = matches.Index().Count(static match => match.Item.Ending is not null && match.Item.LeftWins == IsLeft(match.Index));
            Console.WriteLine($"{duel.Name,-40} {100.0 * wins / count:0} in 100");
        }
    }

    /// <summary>Four matches in a row have one seed: on either side, and with either beginning.</summary>
    private static BotMatch Play(BotLeague league, Duel duel, int match)
    {
        // Seeds go round the heroes.
        var seed = duel.HeroPlace is { } place ? (match / 4 * league.Heroes.Count) + place : match / 4;
        return league.PlayDuel(seed, leftBegins: match / 2 % 2 == 0, IsLeft(match) ? duel.With : duel.Without, IsLeft(match) ? duel.Without : duel.With);
    }

    /// <summary>Whether the one with the tried thing plays in the person's place.</summary>
    private static bool IsLeft(int match) => match % 2 == 0;

    private static IEnumerable<Duel> Cards(string kind) => IdMappingTables.Spells
        .Where(card => IsHireling(card) == (kind == "hirelings"))
        .Select(static card => new Duel(card.Id, LoadoutWith(card.Id), LoadoutWith(IsHireling(card) ? UsualHireling : UsualCard)));

    private static List<Duel> Abilities()
    {
        using var league = new BotLeague();
        return
        [
            .. from ability in league.Abilities
               where ability is { enabled: true, passive: false }
               let name = IdMapping.GetHeroAbility(IdMapping.EnityDefinitionIdByHeroId(ability.heroId), ability.order).Name
               select new Duel(name, side => side.abilities![0] = ability.order, static _ => { }, league.Heroes.TakeWhile(hero => hero != ability.heroId).Count()),
        ];
    }

    private static Action<PlayerStaticInfo> LoadoutWith(string name)
    {
        var isHireling = IsHireling(EqualCards.Find(name));
        SpellId[] cards = [.. Enumerable.Range(0, DeckSize).Select(place => EqualCards.Of(!isHireling && place % 2 == 0 ? name : UsualCard))];
        SpellId[] hirelings = [EqualCards.Of(name == "RukGolem" ? "MadGnome" : "RukGolem"), EqualCards.Of(isHireling ? name : UsualHireling)];
        return side => (side.cards, side.minions) = (cards, hirelings);
    }

    private static bool IsHireling(IdMapping.SpellDefinition card) => card.BackendSpellGroup >= IdMappingTables.FirstHireling;

    /// <param name="HeroPlace">Among the heroes, of the one on both sides. Without it they take turns.</param>
    private sealed record Duel(string Name, Action<PlayerStaticInfo> With, Action<PlayerStaticInfo> Without, int? HeroPlace = null);
}
