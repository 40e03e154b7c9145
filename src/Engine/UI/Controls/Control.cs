using Fennow.Engine.Localisation;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Engine.UI;

/// <summary>
/// Whatever a player can press or set. It answers to pointer and keyboard by its looks; what it does is up to the kind
/// of control.
/// </summary>
public abstract class Control : InterfaceComponent, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, ISelectable, IMoving
{
    private bool interactable = true;
    private bool isChosen;
    private bool isHovered;
    private bool isPressed;
    private ControlLook look = ControlLook.Of(ControlState.Rest);
    private ColorShift oldShift = ColorShift.None;
    private float oldScale = 1;
    private float oldDrop;
    private float elapsed;

    /// <summary>Whether it can be used now.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            FollowState();
        }
    }

    public ControlState State { get; private set; }

    /// <summary>Whether it is the one of several that holds now, such as the open tab.</summary>
    public bool IsChosen
    {
        get => isChosen;
        set
        {
            isChosen = value;
            ShowFace();
        }
    }

    /// <summary>The frame that it has while it is chosen; its usual one when empty.</summary>
    [SpriteName]
    public string ChosenSprite { get; set; } = "";

    /// <summary>The frame that shows its state; without one, the image on its own object.</summary>
    public Image? Face { get; set; }

    /// <summary>Says what it does; the theme puts one into most controls.</summary>
    public Text? Label
    {
        get;
        set
        {
            field = value;
            ShowCaption();
        }
    }

    /// <summary>The term that its label shows.</summary>
    [Term]
    public string? Term
    {
        get;
        set
        {
            field = value;
            ShowCaption();
        }
    }

    public Image? IconImage
    {
        get;
        set
        {
            field = value;
            ShowCaption();
        }
    }

    /// <summary>The sprite that its <see cref="IconImage"/> shows.</summary>
    [SpriteName]
    public string? Icon
    {
        get;
        set
        {
            field = value;
            ShowCaption();
        }
    }

    /// <summary>Whether the keyboard's focus stops here.</summary>
    public bool TakesFocus { get; set; } = true;

    /// <summary>What gives way under the pointer.</summary>
    protected virtual RectTransform Yielding => Area;

    /// <summary>Applied to all that it shows.</summary>
    internal ColorShift Shift { get; private set; } = ColorShift.None;

    /// <summary>Asked whenever it matters, so that a kind of control may have further conditions.</summary>
    public virtual bool IsInteractable() => interactable;

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        isPressed = true;
        FollowState();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        isPressed = false;
        FollowState();
    }

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        isHovered = true;
        FollowState();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        isHovered = false;
        // Letting go elsewhere does not click, so it looks released already.
        isPressed = false;
        FollowState();
    }

    public virtual void OnSelected()
    {
    }

    public virtual void OnDeselected()
    {
    }

    bool IMoving.Move(float seconds) => Move(seconds);

    private protected virtual bool Move(float seconds)
    {
        elapsed += seconds;
        var time = Math.Min(elapsed / look.Seconds, 1);
        Show(look.Curve(time), time);
        return time < 1 && IsRunning;
    }

    /// <summary>Takes up a changed condition.</summary>
    protected void FollowState()
    {
        if (!IsRunning)
        {
            return;
        }

        var state = !IsInteractable() ? ControlState.NotNow
            : isPressed ? ControlState.Pressed
            : isHovered ? ControlState.Hover
            : ControlState.Rest;
        if (state != State)
        {
            State = state;
            OnStateChanged();
        }
    }

    protected virtual void OnStateChanged()
    {
        (oldShift, oldScale, oldDrop) = (Shift, Yielding.ShownScale, Yielding.ContentDrop);
        look = ControlLook.Of(State);
        elapsed = 0;
        ShowFace();
        Platform.Interface.Motions.Start(this);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        State = IsInteractable() ? ControlState.Rest : ControlState.NotNow;
        look = ControlLook.Of(State);
        ShowFace();
        Show(1, 1);
    }

    protected override void OnDisabled()
    {
        isHovered = isPressed = false;
        base.OnDisabled();
    }

    /// <summary>A template sets the attributes before it has built the parts, so whichever comes last joins them.</summary>
    private void ShowCaption()
    {
        if (Label is not null && Term is not null)
        {
            Label.Term = Term;
        }

        if (IconImage is not null && Icon is not null)
        {
            IconImage.Sprite = Icon;
        }
    }

    private void ShowFace() => (Face ?? Get<Image>())?.FollowControl(
        isDown: State == ControlState.Pressed,
        chosen: isChosen && ChosenSprite.Length > 0 ? ChosenSprite : null);

    /// <param name="reach">How far it has moved, beyond 1 while it springs back.</param>
    /// <param name="time">The same without spring, for colours.</param>
    private void Show(float reach, float time)
    {
        var canPush = (Face ?? Get<Image>())?.CanPush == true;
        Shift = ColorShift.Lerp(oldShift, look.Shift, time);
        Yielding.ShownScale = float.Lerp(oldScale, look.Scale, reach);
        Yielding.ContentDrop = float.Lerp(oldDrop, canPush ? look.Drop : 0, reach);
        Relist();
    }
}
