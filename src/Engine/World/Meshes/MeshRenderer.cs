namespace Fennow.Engine.World;

/// <summary>Shows a mesh with a material.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Whether it turns like the camera that draws it, whatever its own rotation.</summary>
    public bool FacesCamera { get; set; }

    /// <summary>Whether it lies over everything, also over what stands in front of it.</summary>
    public bool IsOnTop { get; set; }

    /// <summary>For a renderer that works shadows out. Ours shades with soft spots, which figures and lands bring along.</summary>
    public bool CastsShadow { get; set; } = true;

    /// <inheritdoc cref="CastsShadow"/>
    public bool ReceivesShadow { get; set; } = true;
}
