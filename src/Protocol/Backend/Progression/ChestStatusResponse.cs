namespace Fennow.Protocol.Backend.Progression;

/// <summary>Every chest that a player can open or wait for.</summary>
public sealed class ChestStatusResponse
{
    /// <summary>In the order of the slots.</summary>
    public GameChestStatusDto[] game = [];
    public DailyChestStatusDto? daily;
    public CustomChestDto? custom;

    /// <summary>Only with enough gems for it.</summary>
    public GemChestDto? gem;

    /// <summary>What a video takes off a slot's timer.</summary>
    public int videoMinutes = 60;

    /// <summary>In seconds since 1970.</summary>
    public long now;

    public int Now => (int)now;
}
