using System.Collections;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Buttons;

namespace Fennow.Game.UI.Match.Hud.Buttons;

/// <summary>
/// A card, a hireling, the ability or a portrait: it can be pressed, held and merely looked at. It chooses nothing by
/// itself; whether it is chosen, it is told.
/// </summary>
public class HudButton : UButton
{
    /// <summary>How long one rests on something to read about it.</summary>
    public const float RestSeconds = 0.4f;

    /// <summary>A press has to leave the button so far behind to take it along, in units of the interface.</summary>
    private const float PullDistance = 60;

    private FrameTask? resting;
    private bool isHeld;
    private bool isPressed;
    private bool isPulled;
    private bool hasFocus;

    public HudButton()
    {
        (SupportLongPress, LongPressDelay) = (true, RestSeconds);
        OnLongPress.AddListener(Hold);
        OnLongPressRelease.AddListener(LetGo);
    }

    /// <summary>The pointer or the keyboard's focus rests on it, or it is held: time for its tooltip.</summary>
    public event Action? Inspected;

    public event Action? InspectionEnded;

    /// <summary>A long press has begun, or a press takes the button along to the board.</summary>
    public event Action? Held;

    /// <summary>That is over.</summary>
    public event Action? Released;

    /// <summary>A press that began on the button is let go over the board.</summary>
    public event Action? Dropped;

    /// <summary>Plays what the button does beyond hover and press.</summary>
    public required Animator Motion { get; set; }

    /// <summary>Above this it is said why the button was refused; otherwise above the button.</summary>
    public RectTransform? AlertPlace { get; set; }

    /// <summary>For a beginner: what a long press has shown stays until the pointer leaves.</summary>
    public bool KeepsLongPress { get; set; }

    public void ShowChosen(bool isChosen)
    {
        IsChosen = isChosen;
        Motion.SetBool("isChosen", isChosen);
    }

    public void Shake() => Motion.SetTrigger("refuse");

    public override void OnPointerEnter(PointerEvent pointer)
    {
        base.OnPointerEnter(pointer);
        BeginRest(isPointer: true);
        if (isPulled)
        {
            // Back on the button, the press is a click again.
            isPulled = false;
            Released?.Invoke();
        }
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        EndInspection();
        if (isPressed)
        {
            isPulled = true;
            Held?.Invoke();
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        isPressed = ValidateClickability();
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        var (wasPulled, way) = (isPulled, Vector2.Distance(pointer.Position, pointer.PressPosition));
        isPressed = isPulled = false;
        if (wasPulled && pointer.WorldPoint is not null && way > PullDistance * Platform.Screen.Unit)
        {
            Dropped?.Invoke();
        }
        else if (wasPulled)
        {
            Released?.Invoke();
        }
    }

    public override void OnSelected()
    {
        // A press of the pointer takes the focus along, and the board takes it back at once.
        hasFocus = Platform.Interface.Focus.IsVisible;
        if (hasFocus)
        {
            BeginRest(isPointer: false);
        }
    }

    public override void OnDeselected()
    {
        if (hasFocus)
        {
            hasFocus = false;
            EndInspection();
        }
    }

    protected override void TakeClick()
    {
        EndInspection();
        base.TakeClick();
    }

    protected override void OnDisabled()
    {
        EndInspection();
        base.OnDisabled();
    }

    private void BeginRest(bool isPointer)
    {
        StopResting();
        resting = StartTask(Rest());

        IEnumerator Rest()
        {
            // Nobody looks at what comes up under a still pointer: a match begins with a card where "Battle" was pressed.
            while (isPointer && Platform.Input.PointerMovement == Vector2.Zero)
            {
                yield return null;
            }

            yield return new WaitForSeconds(RestSeconds, IsRealTime: true);
            Inspected?.Invoke();
        }
    }

    private void StopResting()
    {
        if (resting is not null)
        {
            Platform.Tasks.Stop(resting);
            resting = null;
        }
    }

    private void EndInspection()
    {
        StopResting();
        InspectionEnded?.Invoke();
    }

    private void Hold()
    {
        isHeld = true;
        Held?.Invoke();
        Inspected?.Invoke();
    }

    private void LetGo()
    {
        if (isHeld && !KeepsLongPress)
        {
            EndInspection();
            Released?.Invoke();
        }

        isHeld = false;
    }
}
