using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.Templates;

/// <summary>
/// On an element with attributes of its own for a wide frame (<c>wide-offset="0 24"</c>): gives it those that fit the
/// frame's present shape. It leaves alone what both shapes have in common, and a value that code has set since.
/// </summary>
internal sealed class ShapeVariant : Component
{
    /// <summary>Before an attribute that holds in a wide frame, in place of the same one without it.</summary>
    public const string Prefix = "wide-";

    private bool isWide;

    public required (Place Upright, Place Wide) Places { get; init; }

    public required IReadOnlyList<(Component Component, Member Member, object? Upright, object? Wide)> Values { get; init; }

    /// <param name="attribute">In a Use element it may come with the name of an inner one: <c>title.wide-offset</c>.</param>
    public static bool IsMeant(string attribute) => attribute[(attribute.IndexOf('.', StringComparison.Ordinal) + 1)..].StartsWith(Prefix, StringComparison.Ordinal);

    public void Fit()
    {
        if (isWide == Platform.Screen.IsWide)
        {
            return;
        }

        isWide = !isWide;
        var (left, taken) = isWide ? Places : (Places.Wide, Places.Upright);
        taken.Put(Transform, left);
        foreach (var (component, member, upright, wide) in Values)
        {
            if (Equals(member.Get(component), isWide ? upright : wide))
            {
                member.Set(component, isWide ? wide : upright);
            }
        }
    }

    protected override void OnEnabled()
    {
        Platform.Interface.Variants.Add(this);
        Fit();
    }

    protected override void OnDisabled() => Platform.Interface.Variants.Remove(this);

    /// <summary>Where an element stands by its attributes alone.</summary>
    public readonly record struct Place(
        Vector3 Position, Quaternion Rotation, Vector3 Scale, Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Size, bool FitsWidth, bool FitsHeight)
    {
        public static Place Of(Transform transform) => transform is RectTransform area
            ? new Place(
                new Vector3(area.AnchoredPosition, 0), area.LocalRotation, area.LocalScale, area.AnchorMin, area.AnchorMax, area.Pivot, area.SizeDelta, area.FitsWidth, area.FitsHeight)
            : new Place(transform.LocalPosition, transform.LocalRotation, transform.LocalScale, default, default, default, default, false, false);

        /// <param name="left">The place that the element leaves: what that has in common with this one stays as it is now.</param>
        public void Put(Transform transform, Place? left = null)
        {
            transform.LocalRotation = Rotation == left?.Rotation ? transform.LocalRotation : Rotation;
            transform.LocalScale = Scale == left?.Scale ? transform.LocalScale : Scale;
            if (transform is not RectTransform area)
            {
                transform.LocalPosition = Position == left?.Position ? transform.LocalPosition : Position;
                return;
            }

            area.AnchorMin = AnchorMin == left?.AnchorMin ? area.AnchorMin : AnchorMin;
            area.AnchorMax = AnchorMax == left?.AnchorMax ? area.AnchorMax : AnchorMax;
            area.Pivot = Pivot == left?.Pivot ? area.Pivot : Pivot;
            area.AnchoredPosition = Position == left?.Position ? area.AnchoredPosition : new Vector2(Position.X, Position.Y);
            if ((Size, FitsWidth, FitsHeight) != (left?.Size, left?.FitsWidth, left?.FitsHeight))
            {
                area.SizeDelta = Size;
                (area.FitsWidth, area.FitsHeight) = (FitsWidth, FitsHeight);
            }
        }
    }
}
