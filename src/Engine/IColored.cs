namespace Fennow.Engine;

/// <summary>A component whose colour an animation can change.</summary>
public interface IColored
{
    Color Color { get; set; }
}
