using System.Numerics;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Display;

/// <summary>Scales its element as the global adjustments say for this display, or else as its own do.</summary>
public sealed class AdjustDisplay : InterfaceComponent
{
    private (Vector2 Size, Vector3 Scale)? reference;

    /// <summary>Whether only its own adjustments count.</summary>
    public bool OverrideGlobalAdjustments { get; set; }

    public AdjustmentsForAspectRatio[] Adjustments { get; set; } = [];

    /// <summary>For an element that is to keep its size inside an adjusted one.</summary>
    public bool InvertAdjustments { get; set; }

    protected override void OnEnabled()
    {
        reference ??= (Area.Size, Area.LocalScale);
        var chosen = OverrideGlobalAdjustments ? null : GlobalDisplayAdjustments.GetCurrentAdjustments();
        if ((chosen ?? GlobalDisplayAdjustments.FirstForDisplay(Adjustments)) is not { } adjustments)
        {
            return;
        }

        var scale = InvertAdjustments ? Vector2.One / adjustments.Scale : adjustments.Scale;
        if (adjustments.KeepSizeDelta)
        {
            Area.Size = reference.Value.Size / scale;
        }

        Area.LocalScale = new Vector3(scale, 1);
    }

    protected override void OnDisabled() => Area.LocalScale = reference?.Scale ?? Area.LocalScale;
}
