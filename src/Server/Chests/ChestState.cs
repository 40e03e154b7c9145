using Fennow.Protocol.Backend.Progression;

namespace Fennow.Server.Chests;

/// <summary>The chests of a player. Times are seconds since 1970.</summary>
public sealed class ChestState
{
    public List<GameChestStatusDto> Slots { get; set; } = [];

    /// <summary>When each of the two free chests can be opened.</summary>
    public List<long> FreeChestTimes { get; set; } = [0, 0];

    /// <summary>How many chests matches have given: the place in their cycle.</summary>
    public int Won { get; set; }

    /// <summary>Won on a stage of the campaign and not opened yet.</summary>
    public GameChestStatusDto? CampaignChest { get; set; }
}
