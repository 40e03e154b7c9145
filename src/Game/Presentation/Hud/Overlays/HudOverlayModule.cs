using System.Collections;
using System.Numerics;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Presentation.Hud.Overlays;

/// <inheritdoc cref="IHudOverlayModule"/>
public sealed class HudOverlayModule : BaseGameplayModule, IHudOverlayModule
{
    private readonly List<HudOverlayElement> elements = [];

    public override string Id => nameof(IHudOverlayModule);

    /// <summary>None in a match without screens.</summary>
    private static IUIModule? UIModule => GameEngine.FindModule<IUIModule>();

    public HudOverlayElement AddOverlayElement(Template template, Func<Vector3> getPosition)
    {
        var element = Create(template);
        element.Init(offset: 0, getPosition, OnElementDestroyed);
        return element;
    }

    public HudOverlayElement AddOverlayElement(Template template, IHintPromptPositioner positioner)
    {
        var element = Create(template);
        element.Init(positioner, OnElementDestroyed);
        return element;
    }

    public void RemoveOverlayElement(HudOverlayElement overlay)
    {
        if (elements.Remove(overlay))
        {
            overlay.Object.Destroy();
        }
    }

    public override void OnDisable()
    {
        base.OnDisable();
        UIModule?.OnViewReveal.RemoveListener(OnViewReveal);
        elements.ForEach(static element => element.Object.Destroy());
        elements.Clear();
    }

    protected override IEnumerator OnEnable()
    {
        UIModule?.OnViewReveal.AddListener(OnViewReveal);
        yield break;
    }

    private HudOverlayElement Create(Template template)
    {
        elements.Add(template.Instantiate<HudOverlayElement>(GameEngine.Platform, IHud.Current?.HudOverlayContainer.Object));
        return elements[^1];
    }

    private void OnElementDestroyed(HudOverlayElement overlay) => elements.Remove(overlay);

    private void OnViewReveal(EScreen screen)
    {
        if (screen == EScreen.HudScreen && IHud.Current is { } hud)
        {
            elements.ForEach(element => element.Object.SetParent(hud.HudOverlayContainer.Object, keepsWorldPlacement: false));
        }
    }
}
