namespace Fennow.Engine.UI;

/// <summary>
/// A mesh, an effect or a sprite that stands below a canvas and is drawn between canvases, by its own order.
/// </summary>
public interface IOrderedDrawing
{
    /// <summary>On the scale of <see cref="Canvas.Order"/>; of equal ones the canvas is drawn first.</summary>
    int Order { get; set; }
}
