namespace Fennow.Protocol.Backend.Inventory;

/// <summary>What a card's new level did for its player. The client adds each number to what it holds.</summary>
public sealed class AccountDeltaDto
{
    public int levelDelta;

    /// <summary>Change of the experience inside the level: negative when a level was passed.</summary>
    public int xpDelta;
    public int orbsDelta;
}
