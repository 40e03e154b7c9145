namespace Fennow.Server.Rooms.Lobby;

/// <summary>Somebody who is online, as a search sees him.</summary>
/// <param name="HasPlayed">He is no newcomer.</param>
/// <param name="HasGameOpen">He hears of what happens, and may press Battle.</param>
/// <param name="IsProven">His connection has answered, and not only been opened.</param>
internal readonly record struct OnlinePlayer(int Account, bool HasPlayed, bool HasGameOpen, bool IsProven);
