using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Friends;

// Held in reserve: nothing opens these three. They say what they are for, and close.

/// <summary>For a choice among ways to find a friend.</summary>
public sealed class ClanAddFriendPromptView : ScreenView;

public sealed class ClanAddFriendPromptController : ScreenController<ClanAddFriendPromptView>
{
    protected override void OnBack() => CloseSelf();
}

/// <summary>For a challenge to a friendly battle.</summary>
public sealed class ClanBattleRequestPromptView : ScreenView;

public sealed class ClanBattleRequestPromptController : ScreenController<ClanBattleRequestPromptView>
{
    protected override void OnBack() => CloseSelf();
}

/// <summary>For turning challenges away.</summary>
public sealed class ClanBattleRequestBlockPromptView : ScreenView;

public sealed class ClanBattleRequestBlockPromptController : ScreenController<ClanBattleRequestBlockPromptView>
{
    protected override void OnBack() => CloseSelf();
}
