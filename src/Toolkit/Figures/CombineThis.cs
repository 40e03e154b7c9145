using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Figures;

/// <summary>Merges the meshes below its object when it starts. For what never moves against that object.</summary>
public sealed class CombineThis : Component
{
    /// <summary>Whether the merged meshes cast shadows.</summary>
    public bool CombinedShadows { get; set; } = true;

    public bool ReceiveShadow { get; set; } = true;

    protected override void OnStart() => MeshCombiner.CombineChildren(Transform, CombinedShadows, ReceiveShadow);
}
