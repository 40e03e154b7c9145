using System.Collections;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Content;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Manager;

/// <summary>
/// What the screen manager knows of one configured screen. A screen that replaces itself has two views for a while: the
/// one that is shown and the incoming one.
/// </summary>
public sealed class ScreenInstance(EScreen type, ScreenConfig config)
{
    private IAssetRequest<Template>? assetRequest;

    public EScreen Type { get; } = type;

    public ScreenConfig Config { get; } = config;

    public EViewState State { get; private set; } = EViewState.Hidden;

    /// <summary>The current view.</summary>
    public ScreenView? Instance { get; private set; }

    /// <summary>The view loaded last, until and after it becomes the current one.</summary>
    public ScreenView? IncomingInstance { get; private set; }

    /// <summary>That of the view loaded last.</summary>
    public ScreenController? InstanceController => IncomingInstance?.Get<ScreenController>();

    public bool IsLoaded => State.HasFlag(EViewState.Loaded);

    public bool IsRevealed => State.HasFlag(EViewState.Revealed);

    public bool IsHiding => State.HasFlag(EViewState.Hiding);

    public bool IsHidden => State.HasFlag(EViewState.Hidden);

    public bool IsUnloaded => State == EViewState.None;

    internal bool IsRevealing => State.HasFlag(EViewState.Revealing);

    private bool IsLoading => State.HasFlag(EViewState.Loading);

    /// <summary>The view's markup is asked for once and then kept, so that opening a screen again only builds it.</summary>
    internal IEnumerator RequestAsset(IAssetBundleModule content)
    {
        assetRequest ??= content.GetAsset<Template>(Config.DefaultVariant);
        var request = assetRequest;
        yield return request;
        if (request.Asset is null)
        {
            // Given back, so that the next attempt asks anew.
            assetRequest = null;
            request.Unload();
            throw new InvalidOperationException($"The view of {Type} cannot be loaded from {Config.DefaultVariant}.", request.Error);
        }
    }

    internal void BeginLoad()
    {
        // One that was only preloaded counts as shown before: it makes room for the new one.
        Adopt();
        State |= EViewState.Loading;
    }

    /// <summary>Builds view and controller, invisible until the reveal.</summary>
    internal void CreateView(LayerRoots layers, EViewLayer layer)
    {
        var template = assetRequest?.Asset ?? throw new InvalidOperationException($"The view of {Type} has not been requested.");
        var view = layers.Place(template, layer, Config.DefaultControllerType);
        view.ScreenType = Type;
        IncomingInstance = view;
        InstanceController!.ScreenType = Type;
    }

    internal void EndLoad() => Change(clears: EViewState.Loading, sets: EViewState.Loaded);

    /// <summary>The incoming view takes the place of the current one and becomes visible.</summary>
    internal void BeginReveal()
    {
        Adopt();
        SetVisible(true);
        Change(clears: EViewState.Hiding | EViewState.Hidden, sets: EViewState.Revealing);
    }

    internal void EndReveal() => Change(clears: EViewState.Revealing, sets: EViewState.Revealed);

    internal void BeginHide() => Change(clears: EViewState.Revealing | EViewState.Revealed, sets: EViewState.Hiding);

    /// <summary>Ends a hide, or hides at once.</summary>
    internal void ForceHide()
    {
        Change(clears: EViewState.Revealing | EViewState.Revealed | EViewState.Hiding, sets: EViewState.Hidden);
        SetVisible(false);
    }

    /// <summary>After a load that did not come to its end, or whose view nobody shows any more.</summary>
    internal void DropUnfinished()
    {
        if (IncomingInstance != Instance && (IsLoading || IsRevealed))
        {
            IncomingInstance?.Object.DestroyNow();
            IncomingInstance = Instance;
        }
        else
        {
            Adopt();
        }

        State &= ~EViewState.Loading;
        if (Instance is null)
        {
            State = EViewState.None;
        }
    }

    internal void Unload()
    {
        Instance?.Object.DestroyNow();
        IncomingInstance?.Object.DestroyNow();
        Instance = IncomingInstance = null;
        State = EViewState.None;
    }

    internal void Dispose()
    {
        Unload();
        assetRequest?.Unload();
        assetRequest = null;
    }

    private void Adopt()
    {
        if (Instance != IncomingInstance)
        {
            Instance?.Object.DestroyNow();
            Instance = IncomingInstance;
        }
    }

    private void SetVisible(bool isVisible)
    {
        if (Instance?.Get<Canvas>() is { } canvas)
        {
            canvas.IsEnabled = isVisible;
        }
    }

    private void Change(EViewState clears, EViewState sets) => State = (State & ~clears) | sets;
}
