using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Toolkit.Interface;

/// <summary>Wipes an image in or out: from the left, unless the image names another side. Every change shows at once.</summary>
public sealed class MaterialSwipeAnimator : Component
{
    private bool isInitialized;

    /// <summary>That of its own object when not set.</summary>
    public Image? TargetGraphic { get; set; }

    /// <summary>From 0, where nothing of it is seen, to 1.</summary>
    public float SwipePosition
    {
        get;
        set
        {
            field = value;

            // While its template is being built, the image may not be there yet.
            if (isInitialized)
            {
                UpdateSwipe();
            }
        }
    } = 1;

    public void UpdateSwipe()
    {
        if (!isInitialized)
        {
            InitMaterial();
        }

        TargetGraphic?.FillAmount = SwipePosition;
    }

    public void InitMaterial()
    {
        isInitialized = true;
        TargetGraphic ??= Get<Image>();
        if (TargetGraphic is null)
        {
            Platform.Log.Error("MaterialSwipeAnimator::Awake - Cannot retrieve Material");
        }
        else if (TargetGraphic.Fill == FillDirection.None)
        {
            TargetGraphic.Fill = FillDirection.FromLeft;
        }
    }

    protected override void OnCreated() => UpdateSwipe();
}
