namespace Fennow.Protocol.Backend.Progression;

/// <summary>Pushed when a video has shortened a chest's timer.</summary>
public sealed class ReduceChestTimerResponse
{
    public long userId;
    public GameChestStatusDto? gameChest;
}
