using Fennow.Game.Tests.Match.Ai;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Bench;

/// <summary>
/// What a card or a hireling is worth in a bot's hands. Two normal bots with the same hero play each other: four of the card
/// and four Sun Bolts against eight Sun Bolts, or one hireling in the place of the Plush Bear. A card that needs a plan, which
/// the bot does not have, is not judged by this.
/// </summary>
internal static class DuelsBench
{
    private const int DeckSize = 8;
    private const string UsualCard = "SunBolt";
    private const string UsualHireling = "PlushDoll";

    /// <summary>At these levels cards of all rarities are as strong as each other.</summary>
    private static readonly Dictionary<string, int> equalLevels = new() { ["Common"] = 10, ["Rare"] = 7, ["Epic"] = 4, ["Legendary"] = 1 };

    /// <param name="kind">"cards" or "hirelings".</param>
    /// <param name="arguments">The number of matches for each, then names; without names all of them.</param>
    public static void Run(string kind, string[] arguments)
    {
        if (arguments is not [var number, .. var names] || !int.TryParse(number, out var count) || count < 1)
        {
            Console.Error.WriteLine($"Write ./bench bots {kind} COUNT, and names unless it is to be all {kind}.");
            Environment.ExitCode = 1;
            return;
        }

        var tried = IdMappingTables.Spells.Where(card => IsHireling(card) == (kind == "hirelings") && (names.Length == 0 || names.Contains(card.Id)));
        using var leagues = new BotLeagues();
        foreach (var card in tried)
        {
            var matches = leagues.Play(count, (league, match) => Play(league, card, match));
            var wins = matches.Index().Count(static match => match.Item.LeftWins == IsLeft(match.Index));
            Console.WriteLine($"{card.Id,-40} {100.0 * wins / count:0} in 100");
        }
    }

    /// <summary>Four matches in a row have one seed: on either side, and with either beginning.</summary>
    private static BotMatch Play(BotLeague league, IdMapping.SpellDefinition card, int match)
    {
        var (with, without) = (LoadoutWith(card.Id), LoadoutWith(IsHireling(card) ? UsualHireling : UsualCard));
        return league.PlayDuel(match / 4, leftBegins: match / 2 % 2 == 0, IsLeft(match) ? with : without, IsLeft(match) ? without : with);
    }

    /// <summary>Whether the one with the card plays in the person's place.</summary>
    private static bool IsLeft(int match) => match % 2 == 0;

    private static Action<PlayerStaticInfo> LoadoutWith(string name)
    {
        var isHireling = IsHireling(Find(name));
        SpellId[] cards = [.. Enumerable.Range(0, DeckSize).Select(place => AtEqualLevel(!isHireling && place % 2 == 0 ? name : UsualCard))];
        SpellId[] hirelings = [AtEqualLevel(name == "RukGolem" ? "MadGnome" : "RukGolem"), AtEqualLevel(isHireling ? name : UsualHireling)];
        return side => (side.cards, side.minions) = (cards, hirelings);
    }

    private static bool IsHireling(IdMapping.SpellDefinition card) => card.BackendSpellGroup >= IdMappingTables.FirstHireling;

    private static IdMapping.SpellDefinition Find(string name) => IdMappingTables.Spells.Single(card => card.Id == name);

    private static SpellId AtEqualLevel(string name) => IdMapping.GetSpellId(Find(name).BackendSpellGroup, equalLevels[Find(name).Rarity]);
}
