using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Board;

/// <summary>An entry on the clan's board.</summary>
/// <param name="timestamp">Milliseconds since 1970; the board is in their order.</param>
public abstract class GuildEvent(long timestamp, long userID, string username)
{
    public long Timestamp => timestamp;

    public long UserID => userID;

    public string Username => username;

    /// <summary>In the current language. It holds what players wrote.</summary>
    public virtual string Message => "";

    protected string Tell(string term, int number = 0) => GameEngine.Platform.Texts.Get(
        term, ("number", number), ("guild", GameEngine.Module<IGuildModule>().CurrentGuild?.GuildName), ("user", username));
}

/// <summary>What has happened to a member. One who was kicked has left.</summary>
public enum EGuildMemberEventType
{
    Joined = 0,
    Left = 1,
    Promoted = 2,
    Demoted = 3,
}

/// <summary>A member has come or gone, or has another rank.</summary>
public sealed class GuildMemberEvent(long timestamp, long userID, string username, EGuildMemberEventType eventType)
    : GuildEvent(timestamp, userID, username)
{
    public EGuildMemberEventType EventType => eventType;

    public override string Message => eventType switch
    {
        EGuildMemberEventType.Joined => Tell("Screens/ClanMessageBoardScreen/txtJoinedEvent"),
        EGuildMemberEventType.Left => Tell("Screens/ClanMessageBoardScreen/txtLeftEvent"),
        EGuildMemberEventType.Promoted => Tell("Screens/ClanMessageBoardScreen/txtPromotedEvent"),
        EGuildMemberEventType.Demoted => Tell("Screens/ClanMessageBoardScreen/txtDemotedEvent"),
        _ => "",
    };

    public static EGuildMemberEventType TypeOfNewRank(GuildRank rank) =>
        rank == GuildRank.MEMBER ? EGuildMemberEventType.Demoted : EGuildMemberEventType.Promoted;
}

/// <summary>The clan was founded.</summary>
public sealed class GuildCreatedEvent(long timestamp, long userID, string username, long guildID, string guildName, int icon)
    : GuildEvent(timestamp, userID, username)
{
    public long GuildID => guildID;

    /// <summary>The name and the banner that it had then.</summary>
    public string GuildName => guildName;

    public int Icon => icon;

    public override string Message => Tell("Screens/ClanMessageBoardScreen/txtCreatedEvent");
}

/// <summary>A member has won shards for the clan. The services tell of none.</summary>
public sealed class GuildBonusEvent(long timestamp, long userID, string username, int bonus) : GuildEvent(timestamp, userID, username)
{
    public override string Message => Tell("Screens/ClanMessageBoardScreen/txtBonusEvent", bonus);
}
