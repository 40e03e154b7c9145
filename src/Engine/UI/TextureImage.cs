namespace Fennow.Engine.UI;

/// <summary>Shows an image that is on no atlas because it is made while the game runs, such as what a camera sees.</summary>
public sealed class TextureImage : Graphic
{
    private string texture = "";
    private Rect part = new(0, 0, 1, 1);
    private bool covers;

    /// <summary>The id under which the window keeps the image; nothing shows while it has none by that id.</summary>
    public string Texture
    {
        get => texture;
        set => Change(ref texture, value);
    }

    /// <summary>What of the image fills the rectangle, in fractions from its lower left corner.</summary>
    public Rect Part
    {
        get => part;
        set => Change(ref part, value);
    }

    /// <summary>Fills the rectangle without stretching; what has no room is cut off on both sides alike.</summary>
    public bool Covers
    {
        get => covers;
        set => Change(ref covers, value);
    }
}
