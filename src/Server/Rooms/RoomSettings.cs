namespace Fennow.Server.Rooms;

public sealed class RoomSettings
{
    /// <summary>For so long a room keeps the place of a player whose connection is lost.</summary>
    public int rejoinSec;

    /// <summary>For so long a player meets only the bot who has kept another waiting before a match.</summary>
    public int unpairedSec;
}
