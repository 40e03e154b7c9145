using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.TopBar;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Manager;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;

/// <summary>
/// Keeps the top bar readable between a prompt's veil and its panel, until it is disposed. The veil sinks for that and the
/// bar stays below all prompts, so that the back key and later popups find things as usual.
/// </summary>
internal sealed class RaisedTopBar : IDisposable
{
    /// <summary>Above the other bars of its layer, and far below the next layer.</summary>
    private const int Lift = 500;

    private readonly IUIModule screens = GameEngine.Module<IUIModule>();
    private readonly CanvasSortOffset sorting;

    private RaisedTopBar(PlayerInfoAuxiliaryView view, CanvasSortOffset sorting) => (View, this.sorting) = (view, sorting);

    public PlayerInfoAuxiliaryView View { get; }

    /// <summary>Nothing where no top bar is shown.</summary>
    public static RaisedTopBar? Above(SceneObject veil)
    {
        var view = GameEngine.Module<IUIModule>().GetView<PlayerInfoAuxiliaryView>(EScreen.PlayerInfoAuxiliary);
        if (view is not { IsDrawn: true } || view.Get<CanvasSortOffset>() is not { } sorting || view.Get<Canvas>() is not { } canvas)
        {
            return null;
        }

        veil.Add(new Canvas { IsOrderedAlone = true, Order = canvas.Order + (Lift / 2) });
        var bar = new RaisedTopBar(view, sorting);
        bar.Move(Lift);
        return bar;
    }

    public void Dispose()
    {
        if (View.Exists)
        {
            View.HidePreviewLevelXP();
            Move(-Lift);
        }
    }

    private void Move(int by)
    {
        sorting.Offset += by;
        screens.UpdateCanvasSortingOrders();
    }
}
