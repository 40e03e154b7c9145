namespace Fennow.Engine.World;

/// <summary>A band of length 1 along the forward axis that shows its flat side to every camera. Scale it in z to reach something.</summary>
public sealed class Beam : Renderer
{
    public Beam() => (Texture, Blend) = (SoftTextures.Streak, Blend.Glow);

    /// <summary>It grows with the object's scale in x.</summary>
    public float Width { get; set; } = 0.3f;
}
