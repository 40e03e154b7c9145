using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>The player's clan, as the hub and its bars show it. Not built yet: a module behind it, so ask whether there is one.</summary>
public interface IGuildModule : IBaseModule
{
    event Action<GuildUserDto>? OnJoinRequestReceived;

    event Action<GuildMember>? OnMemberJoined;

    event Action<MemberRefusedEventDto>? OnMemberRejected;

    event Action? OnGuildRefreshed;

    GuildModuleConfig Config { get; }

    EGuildStatus GuildStatus { get; }

    GuildDefinition? CurrentGuild { get; }

    /// <summary>The player's own record in the clan.</summary>
    GuildMember? CurrentMember { get; }

    /// <summary>Those who wait for an answer from the player's clan.</summary>
    IReadOnlyList<GuildUserDto> PendingJoinRequestList { get; }
}
