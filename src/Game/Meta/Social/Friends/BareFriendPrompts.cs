using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Friends;

// Held in reserve: nothing opens these three, and they do nothing.

/// <summary>For a choice among ways to find a friend.</summary>
public sealed class ClanAddFriendPromptView : ScreenView;

public sealed class ClanAddFriendPromptController : ScreenController<ClanAddFriendPromptView>;

/// <summary>For a challenge to a friendly battle.</summary>
public sealed class ClanBattleRequestPromptView : ScreenView;

public sealed class ClanBattleRequestPromptController : ScreenController<ClanBattleRequestPromptView>;

/// <summary>For turning challenges away.</summary>
public sealed class ClanBattleRequestBlockPromptView : ScreenView;

public sealed class ClanBattleRequestBlockPromptController : ScreenController<ClanBattleRequestBlockPromptView>;
