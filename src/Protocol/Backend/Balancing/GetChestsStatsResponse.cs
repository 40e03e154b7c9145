using Fennow.Protocol.Backend.Progression;

namespace Fennow.Protocol.Backend.Balancing;

public sealed class GetChestsStatsResponse
{
    /// <summary>By the name of the <see cref="ChestSubtype"/>, then by tier.</summary>
    public Dictionary<string, Dictionary<string, ChestStatsDto>> chestStats = [];
}
