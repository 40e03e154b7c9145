using Fennow.Protocol.Match;

namespace Fennow.Server.Matches;

/// <summary>What a player, or the computer in a player's place, has done in a match.</summary>
public sealed record MatchPlayer(int Id, int Hero)
{
    /// <summary>The player has begun another search, and is not told the result.</summary>
    public bool HasMovedOn { get; init; }

    /// <summary>Whom of the content's opponents the computer has played, if any.</summary>
    public string? Bot { get; init; }

    public int KilledMinions { get; init; }

    /// <summary>One entry for each card played, with its categories as bits.</summary>
    public IReadOnlyList<int> SpellCategories { get; init; } = [];

    public IReadOnlyDictionary<ECollectableType, int> Collected { get; init; } = new Dictionary<ECollectableType, int>();
}
