using Fennow.Engine.Objects;
using Fennow.Game.Presentation.Camera;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Brings its object, with all below it, before the backdrop of a hero's death.</summary>
public sealed class KillHeroSequenceObject : Component
{
    private int defaultLayer;

    public int TargetLayer { get; set; } = CameraBackground.Layer;

    protected override void OnEnabled()
    {
        defaultLayer = Object.Layer;
        KillHeroSequence.Begin.AddListener(OnBegin);
        KillHeroSequence.End.AddListener(OnEnd);
    }

    protected override void OnDisabled()
    {
        KillHeroSequence.Begin.RemoveListener(OnBegin);
        KillHeroSequence.End.RemoveListener(OnEnd);
    }

    private static void SetLayer(SceneObject root, int layer)
    {
        // Effects stay behind: they go back into their pool, and would take the layer along.
        if (root.Get<Effects.VfxObject>() is not null)
        {
            return;
        }

        root.Layer = layer;
        foreach (var child in root.Children)
        {
            SetLayer(child, layer);
        }
    }

    private void OnBegin() => SetLayer(Object, TargetLayer);

    private void OnEnd() => SetLayer(Object, defaultLayer);
}
