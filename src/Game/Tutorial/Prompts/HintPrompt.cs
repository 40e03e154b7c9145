using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>The panel of a hint for one side. It stays whole on the screen, and off what it is about.</summary>
public sealed class HintPrompt : InterfaceComponent, ILateUpdated
{
    private const float ScreenMargin = 20;

    /// <summary>Between the panel and its target stands an arrow or a hand.</summary>
    private const float TargetMargin = 150;

    private IHintPromptPositioner? positioner;

    /// <summary>The cards of a match, which nothing hides from who may need them next.</summary>
    private RectTransform? hand;

    /// <summary>Where its template puts it.</summary>
    private Vector2 restingPlace;

    /// <summary>Where it was left. It stands elsewhere when its template has put it into a frame of another shape.</summary>
    private Vector2 lastPlace;

    public EHintSide Side { get; set; }

    /// <summary>Whether it goes to its positioner's point.</summary>
    public bool Floats { get; set; }

    /// <summary>Whether it stands above a button that it is about. About a tile it keeps its place, because others stand around that.</summary>
    public bool JoinsButtons { get; set; }

    public required Text TitleTxt { get; set; }

    public required Text BodyTxt { get; set; }

    public required SceneObject TapToContinue { get; set; }

    public void Show(HintPromptControllerInfo info)
    {
        if (info.Side != Side)
        {
            Hide();
            return;
        }

        positioner = info.Positioner;
        hand = TutorialAnchors.Find(EScreen.HudScreen, ETutorialUiAnchor.Hud_CardHand);
        TitleTxt.Value = info.Title;
        TitleTxt.Object.SetActive(info.Title.Length > 0);
        BodyTxt.Value = info.Text;
        TapToContinue.SetActive(info.ShowTapToContinue);
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    public void LateUpdate()
    {
        var target = (positioner as BaseHintPromptPositioner)?.Target;
        if (Area.AnchoredPosition != lastPlace)
        {
            restingPlace = Area.AnchoredPosition;
        }

        var floats = Floats || (JoinsButtons && positioner is HintPromptHudTargetPositioner);
        if (floats && positioner is not HintPromptDefaultPositioner)
        {
            positioner?.Position(Area);
        }
        else
        {
            Area.AnchoredPosition = restingPlace;
        }

        var bounds = Area.Bounds;
        var place = floats ? OnScreen(bounds) : bounds;
        if (hand is { Object: { Exists: true, IsActive: true } } && place.Overlaps(hand.Bounds))
        {
            place = place with { Min = place.Min with { Y = hand.Bounds.Max.Y + (ScreenMargin * Area.WorldScale.X) } };
        }

        if (target is { } subject)
        {
            place = Beside(subject, place, floats);
        }

        if (place.Min != bounds.Min)
        {
            Area.Position += new Vector3(place.Min - bounds.Min, 0);
        }

        lastPlace = Area.AnchoredPosition;
    }

    private Rect OnScreen(Rect panel)
    {
        var margin = new Vector2(ScreenMargin * Area.WorldScale.X);
        return panel with { Min = Vector2.Max(margin, Vector2.Min(panel.Min, Platform.Screen.Size - margin - panel.Size)) };
    }

    /// <summary>A panel is nearly as wide as the screen, so it makes way upwards or downwards.</summary>
    private Rect Beside(Rect target, Rect panel, bool floats)
    {
        var margin = new Vector2(0, TargetMargin * Area.WorldScale.X);
        var kept = floats ? new Rect(target.Min - margin, target.Size + (2 * margin)) : target;
        if (!panel.Overlaps(kept))
        {
            return panel;
        }

        var above = OnScreen(panel with { Min = panel.Min with { Y = target.Max.Y + margin.Y } });
        var below = OnScreen(panel with { Min = panel.Min with { Y = target.Min.Y - margin.Y - panel.Height } });
        var (nearer, farther) = panel.Center.Y >= target.Center.Y ? (above, below) : (below, above);
        var tight = new Rect(target.Min - (margin / 2), target.Size + margin);
        return nearer.Overlaps(tight) ? farther : nearer;
    }
}
