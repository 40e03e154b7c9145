namespace Fennow.Protocol.Backend.Account;

/// <summary>What a player is called before they have chosen a name.</summary>
public static class GivenName
{
    /// <summary>Stands before the player's number.</summary>
    public const string Start = "Player";

    public static string Of(int player) => $"{Start}{player}";
}
