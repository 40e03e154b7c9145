namespace Fennow.Game.Services.Analytics.Events;

/// <summary>The player founded a clan.</summary>
public sealed class AnalyticClanCreatedEvent() : AnalyticEvent("Clan_Created", Tier, UserLevel);

/// <summary>The player joined a clan.</summary>
public sealed class AnalyticClanJoinedEvent() : AnalyticEvent("Clan_Joined", Tier, UserLevel);

/// <summary>The player asked the clan for a card.</summary>
public sealed class AnalyticClanCardRequestEvent(string cardName) : AnalyticEvent("Clan_Card_Request", ("Spell_Name", cardName));

/// <summary>The clan's chest was opened.</summary>
public sealed class AnalyticClanChestOpenedEvent() : AnalyticEvent("Clan_Chest_Claimed", Tier, UserLevel);

/// <summary>A friend request was sent and waits for its answer.</summary>
public sealed class AnalyticFriendInviteEvent() : AnalyticEvent("Clan_Friend_Request_Sent", Tier, UserLevel);

/// <summary>A friendship began.</summary>
public sealed class AnalyticFriendInviteAcceptedEvent() : AnalyticEvent("Clan_Friend_Request_Accepted");
