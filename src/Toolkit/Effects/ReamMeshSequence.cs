using Fennow.Engine.Assets;
using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Toolkit.Effects;

/// <summary>Shows one mesh after the other on the renderer beside it, as a flip-book.</summary>
public sealed class ReamMeshSequence : Component, IUpdated
{
    public IReadOnlyList<Mesh> MeshSequence { get; set; } = [];

    /// <summary>From the game's time to the fraction of the sequence.</summary>
    public Curve Curve { get; set; } = Curve.Constant(0);

    public float Speed { get; set; } = 1;

    public void Update()
    {
        if (MeshSequence.Count > 0)
        {
            var index = (int)(Curve.Evaluate(Speed * (float)Platform.Clock.GameTime) * MeshSequence.Count);
            Get<MeshRenderer>()?.Mesh = MeshSequence[Math.Clamp(index, 0, MeshSequence.Count - 1)];
        }
    }
}
