using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Hub.Notices;

/// <summary>The news, whose entries stand in its template.</summary>
public sealed class NewsFeedPromptView : ScreenView;

/// <summary>The news are only read and closed.</summary>
public sealed class NewsFeedPromptController : ScreenController<NewsFeedPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override void OnBack() => CloseSelf();
}
