using System.Numerics;

namespace Fennow.Engine.UI;

/// <summary>
/// Draws the interface objects below it. The topmost canvas of a tree covers the screen: its units are those of the
/// reference size, and places in the world are pixels of the viewport with the origin at the bottom left. Switching the
/// component off hides everything without deactivating an object.
/// </summary>
public sealed class Canvas : InterfaceComponent
{
    private int order;
    private bool isOrderedAlone;
    private Vector2 referenceSize = new(1080, 1920);
    private float heightMatch;

    /// <summary>Higher ones lie in front; of equal ones, that which was shown later.</summary>
    public int Order
    {
        get => order;
        set => ChangeList(ref order, value);
    }

    /// <summary>Whether a canvas inside another one takes the place of its own <see cref="Order"/>; otherwise it lies where
    /// its object stands in the tree.</summary>
    public bool IsOrderedAlone
    {
        get => isOrderedAlone;
        set => ChangeList(ref isOrderedAlone, value);
    }

    /// <summary>The screen size for which the layout was made.</summary>
    public Vector2 ReferenceSize
    {
        get => referenceSize;
        set
        {
            referenceSize = value;
            CoverScreen();
        }
    }

    /// <summary>Where the reference size has another shape than 1080 x 1920: 0 goes by its width, 1 by its height.</summary>
    public float HeightMatch
    {
        get => heightMatch;
        set
        {
            heightMatch = value;
            CoverScreen();
        }
    }

    /// <summary>Whether no other canvas lies above it in the tree.</summary>
    public bool IsTopmost => Object.Parent?.GetInParents<Canvas>() is null;

    internal void CoverScreen()
    {
        if (!IsRunning || !IsTopmost)
        {
            return;
        }

        var screen = Platform.Screen.Size;
        var scales = new Vector2(1080, 1920) / referenceSize;
        // Between the two the powers are mixed, so that twice as wide and half as high cancel each other out.
        var scale = Platform.Screen.Unit * MathF.Pow(scales.X, 1 - heightMatch) * MathF.Pow(scales.Y, heightMatch);
        Area.AnchorMin = Area.AnchorMax = Area.Pivot = new Vector2(0.5f);
        Area.LocalScale = new Vector3(scale);
        Area.SizeDelta = screen / scale;
        Area.Position = new Vector3(screen / 2, 0);
    }

    protected override void OnEnabled()
    {
        Platform.Interface.Drawing.Add(this);
        CoverScreen();
    }

    protected override void OnDisabled() => Platform.Interface.Drawing.Remove(this);
}
