using System.Collections.Immutable;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;

namespace Fennow.Engine.Templates;

/// <summary>Where an element stands, as its attributes say; what they leave out stays as the element has it.</summary>
internal sealed class Placement
{
    public static readonly ImmutableArray<string> Names = ["anchor", "pivot", "size", "offset", "margin", "position", "rotation", "scale"];

    private Anchor? anchor;
    private Vector2? pivot;
    private Vector2? size;
    private Vector2? offset;
    private Vector4? margin;
    private Vector3? position;
    private Vector3? rotation;
    private Vector3? scale;

    /// <summary>Null when the attribute has nothing to do with the placement; otherwise what to write instead, empty when it is right.</summary>
    public string? Read(string name, string text, bool isInterface) => (name, isInterface) switch
    {
        ("anchor", true) => Anchor.TryRead(text, out var read) ? Keep(out anchor, read) : Anchor.Remedy,
        ("pivot", true) => Anchor.TryRead(text, out var read) && read.Min == read.Max
            ? Keep(out pivot, read.Min)
            : "Write a place such as \"center\" or \"left-top\", or fractions: \"0.5 1\".",
        ("size", true) => Read(text, 2, static n => new Vector2(n), out size, "Write width and height: \"880 560\"."),
        ("offset", true) => Read(text, 2, static n => new Vector2(n), out offset, "Write the way to the right and up: \"0 -70\"."),
        ("margin", true) => Read(text, 4, static n => new Vector4(n), out margin, "Write one number for all sides, or left, top, right and bottom: \"24 0 24 80\"."),
        ("position", false) => Read(text, 3, static n => new Vector3(n), out position, "Write x, y and z: \"0 1.5 0\"."),
        ("rotation", true) => Read(text, 1, static n => new Vector3(0, 0, n[0]), out rotation, "Write degrees: \"12\"."),
        ("rotation", false) => Read(text, 3, static n => new Vector3(n), out rotation, "Write degrees about x, y and z: \"0 90 0\"."),
        ("scale", _) => Read(text, 3, static n => new Vector3(n), out scale, "Write one number, or those for x, y and z: \"1 1 0.5\"."),
        _ => null,
    };

    /// <summary>The same with what another one says in its place. An anchor comes with its own pivot.</summary>
    public Placement With(Placement other) => new()
    {
        anchor = other.anchor ?? anchor,
        pivot = other.pivot ?? (other.anchor is null ? pivot : null),
        size = other.size ?? size,
        offset = other.offset ?? offset,
        margin = other.margin ?? margin,
        position = other.position ?? position,
        rotation = other.rotation ?? rotation,
        scale = other.scale ?? scale,
    };

    public void Apply(Transform transform)
    {
        if (transform is RectTransform area)
        {
            Apply(area);
        }

        if (position is { } place)
        {
            transform.LocalPosition = place;
        }

        if (rotation is { } degrees)
        {
            transform.LocalRotation = Rotations.FromDegrees(degrees);
        }

        transform.LocalScale = scale ?? transform.LocalScale;
    }

    private void Apply(RectTransform area)
    {
        if (anchor is { } points)
        {
            (area.AnchorMin, area.AnchorMax) = (points.Min, points.Max);
            // An element at the top hangs from its own top, so that it grows downwards.
            area.Pivot = (points.Min + points.Max) / 2;
            area.SizeDelta *= Vector2.One - Stretched(area);
        }

        area.Pivot = pivot ?? area.Pivot;
        area.SizeDelta = size ?? area.SizeDelta;
        if (margin is { } sides)
        {
            // Where nothing stretches, size and offset say it all.
            var stretched = Stretched(area);
            area.OffsetMin = Vector2.Lerp(area.OffsetMin, new Vector2(sides.X, sides.W), stretched);
            area.OffsetMax = Vector2.Lerp(area.OffsetMax, -new Vector2(sides.Z, sides.Y), stretched);
        }

        area.AnchoredPosition += offset ?? Vector2.Zero;
        // What has no size, or 0 in one direction, is as large as its content there.
        area.FitsWidth = size is null or { X: 0 };
        area.FitsHeight = size is null or { Y: 0 };
    }

    /// <summary>1 on each axis along which the element grows with its parent.</summary>
    private static Vector2 Stretched(RectTransform area) =>
        new(area.AnchorMin.X < area.AnchorMax.X ? 1 : 0, area.AnchorMin.Y < area.AnchorMax.Y ? 1 : 0);

    private static string Keep<T>(out T? field, T value)
        where T : struct
    {
        field = value;
        return "";
    }

    private static string Read<T>(string text, int count, Func<float[], T> make, out T? field, string remedy)
        where T : struct
    {
        field = AttributeText.Numbers(text, count) is { } numbers ? make(numbers) : null;
        return field is null ? remedy : "";
    }
}
