using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social;

/// <summary>What a <see cref="PlayerRow"/> shows. What is not given is not shown.</summary>
public sealed record PlayerRowData(string Name, Action Selected)
{
    /// <summary>In a ranking, from 1.</summary>
    public int? Place { get; init; }

    /// <summary>Whether the first three places wear medals.</summary>
    public bool HasPodium { get; init; }

    public bool IsUser { get; init; }

    public GuildRank Rank { get; init; } = GuildRank.MEMBER;

    public bool? IsOnline { get; init; }

    public int? Trophies { get; init; }

    /// <summary>Trophies won for the clan, beside the most that a member has won.</summary>
    public (int Own, int Top)? Contribution { get; init; }
}
