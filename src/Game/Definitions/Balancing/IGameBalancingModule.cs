using Fennow.Protocol.Backend.Balancing;

namespace Fennow.Game.Definitions.Balancing;

/// <summary>The tables by which the services run the game.</summary>
public interface IGameBalancingModule
{
    IReadOnlyList<MatchTierDto> AllTiers();

    /// <summary>The first tier whose range holds the total; 1 when none does.</summary>
    int GetTierForTrophies(int currentTrophies, bool considerDemotionBuffer);
}
