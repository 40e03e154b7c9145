namespace Fennow.Engine.World;

/// <summary>How finely a figure is built.</summary>
public enum MeshDetail
{
    /// <summary>Few facets and no trimmings, for the board.</summary>
    Coarse,

    /// <summary>Round, for a figure that is seen large.</summary>
    Fine,
}
