using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Clans.Leaderboards;

/// <summary>A fixed page on how trophies rank players and clans, and where to see it.</summary>
public sealed class LeaderboardPromptView : ScreenView;

/// <inheritdoc cref="LeaderboardPromptView"/>
public sealed class LeaderboardPromptController : ScreenController<LeaderboardPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override void OnBack() => CloseSelf();
}
