using Fennow.Server.Players;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>What a player is compared by in the lobby, as the account has it.</summary>
internal readonly record struct Standing(int Tier, int Trophies)
{
    public static Standing Of(Player player) => new(player.Matches.Tier, player.Matches.Trophies);
}
