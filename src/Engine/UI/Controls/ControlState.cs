namespace Fennow.Engine.UI;

public enum ControlState
{
    Rest,
    Hover,
    Pressed,

    /// <summary>It cannot be used, but may say why.</summary>
    NotNow,
}

/// <summary>How every control looks in a state, and how it gets there.</summary>
/// <param name="Scale">Of the whole control.</param>
/// <param name="Drop">How much lower its label and icon stand, where its frame has a sprite of the face pushed down.</param>
public sealed record ControlLook(ColorShift Shift, float Scale, float Drop, float Seconds, Func<float, float> Curve)
{
    /// <summary>Added to a frame's name: the same frame with its face pushed down.</summary>
    public const string PushedFrame = "-down";

    private static readonly ControlLook rest = new(ColorShift.None, 1, 0, 0.14f, Ease.Back);
    private static readonly ControlLook hover = new(new ColorShift(0, 1, 1.06f), 1, 0, 0.08f, Ease.Out);
    private static readonly ControlLook pressed = new(new ColorShift(0, 1, 1.06f), 0.97f, 6, 0.06f, Ease.Out);
    private static readonly ControlLook notNow = new(ColorShift.NotNow, 1, 0, 0.08f, Ease.Out);

    public static ControlLook Of(ControlState state) => state switch
    {
        ControlState.Hover => hover,
        ControlState.Pressed => pressed,
        ControlState.NotNow => notNow,
        _ => rest,
    };
}
