using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.World;

/// <summary>
/// Something to see in the world. Cameras draw it by its object's layer; below a canvas it belongs to that screen
/// instead, measures in its units and is drawn between the canvases.
/// </summary>
public abstract class Renderer : Component, IOrderedDrawing, IColored
{
    public Material Material { get; set; } = new();

    /// <summary>Of what can be seen through, higher ones lie in front; of equal ones, that which was shown later.</summary>
    public int Order
    {
        get;
        set
        {
            field = value;
            MarkScreenChanged();
        }
    }

    /// <summary>
    /// Whether its height above the board shows as that of a figure does, which leans back under a steep camera: the
    /// higher, the further back it is drawn. So what is made for a head stays there from every angle.
    /// </summary>
    public bool Leans { get; set; }

    /// <summary>
    /// How far it is drawn towards the camera without moving on the screen: so a flash lies in front of the
    /// figure in which it stands, from whichever side one looks.
    /// </summary>
    public float Nearer { get; set; }

    public Color Color
    {
        get => Material.Color;
        set => Material.Color = value;
    }

    public string Texture
    {
        get => Material.Texture;
        set => Material.Texture = value;
    }

    public Blend Blend
    {
        get => Material.Blend;
        set => Material.Blend = value;
    }

    public bool IsInScreen => Object.GetInParents<Canvas>() is not null;

    protected override void OnEnabled()
    {
        Platform.World.RendererList.Add(this);
        MarkScreenChanged();
    }

    protected override void OnDisabled()
    {
        Platform.World.RendererList.Remove(this);
        MarkScreenChanged();
    }

    private void MarkScreenChanged()
    {
        if (IsCreated && IsInScreen)
        {
            Platform.Interface.Drawing.MarkChanged();
        }
    }
}
