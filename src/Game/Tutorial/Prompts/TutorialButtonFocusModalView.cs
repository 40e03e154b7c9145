using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>Covers the screen, and lays a button of its own over the real one, to which it hands the press on.</summary>
public sealed class TutorialButtonFocusModalView : ScreenView, ILateUpdated
{
    private const float SoftEdge = 44;

    private TutorialButtonFocusModalControllerInfo? info;

    public required UButton FakeButton { get; set; }

    /// <summary>The gap in the shade, around the fake button.</summary>
    public required RectTransform Spotlight { get; set; }

    public required TutorialArrow Arrow { get; set; }

    public required Animator HandAnimator { get; set; }

    private bool WantsLongPress => info?.PressType == EPressType.LongPress;

    public void UpdateFakeButton(TutorialButtonFocusModalControllerInfo info)
    {
        this.info = info;
        if (!info.PointsLater)
        {
            Point();
        }

        FakeButton.SupportLongPress = WantsLongPress;
        if (WantsLongPress)
        {
            HandAnimator.Object.SetActive(true);
            HandAnimator.SetTrigger("longpress");
        }
    }

    public void Point()
    {
        if (info is not null)
        {
            Arrow.Point(info.ArrowDirection, info.Positioner);
        }
    }

    /// <summary>A press that the real button would not take does not count: the lesson would go on without its effect.</summary>
    public void OnFakeButtonClick()
    {
        if (info is null || WantsLongPress || info.ButtonToClick?.ValidateClickability() == false)
        {
            return;
        }

        info.OnClick?.Invoke();
        if (info.ButtonToClick is { Exists: true } button)
        {
            Platform.Interface.Pointer.Click(button.Object);
        }
    }

    public void OnFakeButtonLongPress()
    {
        info?.ButtonToClick?.OnLongPress.Invoke();
        info?.OnClick?.Invoke();
    }

    /// <summary>Each frame, because the target may still be on its way in, and the window may change.</summary>
    public void LateUpdate()
    {
        if (info is { ButtonParent.Object.Exists: true })
        {
            var target = info.ButtonParent.Bounds;
            Cover(FakeButton.Area, target);
            Cover(Spotlight, OnWholePixels(target));
        }
    }

    protected override void Update_Internal()
    {
        // The shade takes the focus away when it is clicked.
        if (IsDrawn && Platform.Interface.Focus.Selected is null)
        {
            Platform.Interface.Focus.Select(FakeButton.Object);
        }

        if (WantsLongPress && (Platform.Input.IsPressed(Key.Enter) || Platform.Input.IsReleased(Key.Enter)))
        {
            Platform.Interface.Pointer.Send(FakeButton.Object, Platform.Input.IsHeld(Key.Enter) ? PointerEventKind.Down : PointerEventKind.Up);
        }
    }

    /// <summary>With the soft edge around it. The shade's parts meet there, and between two pixels the light would show through.</summary>
    private Rect OnWholePixels(Rect target)
    {
        var edge = new Vector2(SoftEdge * Spotlight.WorldScale.X);
        var min = Vector2.Round(target.Min - edge);
        return new Rect(min, Vector2.Round(target.Max + edge) - min);
    }

    private static void Cover(RectTransform cover, Rect target)
    {
        cover.Size = target.Size / (cover.Parent?.WorldScale.X ?? 1);
        cover.Position = new Vector3(target.Center, 0);
    }
}
