/*
 * Writes the values of a tween onto one scene object and can undo them. Apply reads each property
 * that the tween sets, works out its value at the given fraction and passes both through that
 * property's Moved slot, which keeps the value at rest and the last one written. Placement, scale
 * and rotation are worked out from the rest, so repeated calls don't add up. Restore asks the same
 * slots for the rest and clears them.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.Animation;

/// <summary>An object that tweens move. It remembers how each property was at rest, and puts it back.</summary>
internal sealed class TweenTarget(SceneObject target)
{
    /// <summary>
    /// Each axis has its own slot, so a layout that sets only x gives x a new rest and leaves that
    /// of y alone.
    /// </summary>
    private Moved<float> x;
    private Moved<float> y;
    private Moved<float> z;
    private Moved<Vector3> scale;
    private Moved<Quaternion> rotation;
    private Moved<Color> color;
    private Moved<float> alpha;
    private Moved<float> fill;
    private Moved<bool> active;
    private Moved<string> sprite;

    public SceneObject Object => target;

    // A rectangle's anchored position is what layouts and code set, and it reads back exactly as it was written.
    private Vector3 Place
    {
        // A rectangle reads z as 0 and the setter drops it, so a tween along z does not move a
        // rectangle.
        get => target.Transform is RectTransform area ? new Vector3(area.AnchoredPosition, 0) : target.Transform.LocalPosition;
        set
        {
            if (target.Transform is RectTransform area)
            {
                area.AnchoredPosition = value.AsVector2();
            }
            else
            {
                target.Transform.LocalPosition = value;
            }
        }
    }

    private float Alpha
    {
        // A rectangle without a CanvasGroup counts as opaque. Other objects fall back to the alpha
        // of their colour, then to 1.
        get => target.Get<CanvasGroup>()?.Alpha ?? (target.Transform is RectTransform ? 1 : target.Get<IColored>()?.Color.A ?? 1);
        // Fading a rectangle adds a CanvasGroup when there is none, and Restore does not take it
        // away again. An object with neither a RectTransform nor a colour is left as it is.
        set
        {
            if (target.Transform is RectTransform)
            {
                (target.Get<CanvasGroup>() ?? target.Add<CanvasGroup>()).Alpha = value;
            }
            else if (target.Get<IColored>() is { } colored)
            {
                colored.Color = colored.Color.WithAlpha(value);
            }
        }
    }

    public void Apply(Tween tween, float fraction)
    {
        ApplyPlacement(tween, fraction);
        if (tween.Color is { } colors && target.Get<IColored>() is { } colored)
        {
            colored.Color = color.Replace(colored.Color, tween.Between(colors, fraction, Color.Lerp));
        }

        if (tween.Alpha is { } alphas)
        {
            Alpha = alpha.Replace(Alpha, Math.Clamp(tween.Between(alphas, fraction), 0, 1));
        }

        if (tween.Fill is { } fills && target.Get<Image>() is { } filled)
        {
            filled.FillAmount = fill.Replace(filled.FillAmount, Math.Clamp(tween.Between(fills, fraction), 0, 1));
        }

        if (tween.Sprite is { } sprites && target.Get<Image>() is { } image)
        {
            image.Sprite = sprite.Replace(image.Sprite, Tween.Step(sprites, fraction));
        }

        if (tween.Active is { } flags)
        {
            target.SetActive(active.Replace(target.IsActiveSelf, Tween.Step(flags, fraction)));
        }
    }

    public void Restore()
    {
        // The place is read once, before anything is written, so that all three axes are compared
        // with what Apply left.
        var (place, transform) = (Place, target.Transform);
        Place = new Vector3(x.Release(place.X), y.Release(place.Y), z.Release(place.Z));
        transform.LocalScale = scale.Release(transform.LocalScale);
        transform.LocalRotation = rotation.Release(transform.LocalRotation);
        // Without this check, setting Alpha would add a CanvasGroup to a rectangle that was never
        // faded. Alpha also goes back before the colour: outside rectangles both write the same
        // colour, and a faded one would not equal what the colour slot wrote.
        if (alpha.IsMoved)
        {
            Alpha = alpha.Release(Alpha);
        }

        if (target.Get<IColored>() is { } colored)
        {
            colored.Color = color.Release(colored.Color);
        }

        // One moved slot is enough, as the other then releases the current value and changes
        // nothing.
        if ((fill.IsMoved || sprite.IsMoved) && target.Get<Image>() is { } image)
        {
            image.FillAmount = fill.Release(image.FillAmount);
            image.Sprite = sprite.Release(image.Sprite);
        }

        target.SetActive(active.Release(target.IsActiveSelf));
    }

    /// <summary>
    /// Adds the offset to the rest, not to the current value: at rest 10, offsets of 5 and then 8
    /// give 15 and 18, not 23. The slot is passed by ref because it is a struct, and a copy would
    /// lose the rest. Without offsets the axis keeps its value and its slot.
    /// </summary>
    private static float Shift(ref Moved<float> axis, float now, float[]? ways, Tween tween, float fraction) =>
        ways is null ? now : axis.Replace(now, axis.Rest(now) + tween.Between(ways, fraction));

    private void ApplyPlacement(Tween tween, float fraction)
    {
        var (place, transform) = (Place, target.Transform);
        Place = new Vector3(
            Shift(ref x, place.X, tween.X, tween, fraction),
            Shift(ref y, place.Y, tween.Y, tween, fraction),
            Shift(ref z, place.Z, tween.Z, tween, fraction));

        // Stretch, with a factor for each axis, wins over Scale, which uses one factor for all
        // three.
        Vector3? factor = tween.Stretch is { } stretches ? tween.Between(stretches, fraction, Vector3.Lerp)
            : tween.Scale is { } scales ? new Vector3(tween.Between(scales, fraction))
            : null;
        if (factor is not null)
        {
            transform.LocalScale = scale.Replace(transform.LocalScale, scale.Rest(transform.LocalScale) * factor.Value);
        }

        if (tween.Rotation is { } degrees)
        {
            var turn = Quaternion.CreateFromAxisAngle(tween.Axis, float.DegreesToRadians(tween.Between(degrees, fraction)));
            // The turn stands on the right, so it happens about the object's own axes before the
            // rest rotation is applied. The tween's axis has to be of unit length.
            transform.LocalRotation = rotation.Replace(transform.LocalRotation, rotation.Rest(transform.LocalRotation) * turn);
        }
    }

    /// <summary>One property. Where it is no longer what was written, a layout or code has set it: that is its rest then.</summary>
    private struct Moved<T>
        where T : IEquatable<T>
    {
        private T rest;
        private T written;

        public bool IsMoved { get; private set; }

        /// <summary>
        /// With rest 10 and 15 written, reading 15 gives 10. If a layout has set 40 since, 40 is
        /// the new rest. The comparison is exact, so a property must read back just what was
        /// written.
        /// </summary>
        public readonly T Rest(T now) => IsMoved && now.Equals(written) ? rest : now;

        /// <summary>
        /// The right side is worked out first, so Rest still compares with the previous written
        /// value.
        /// </summary>
        public T Replace(T now, T value)
        {
            (rest, written, IsMoved) = (Rest(now), value, true);
            return value;
        }

        public T Release(T now)
        {
            // This must come before the flag is cleared, since Rest gives back the current value
            // once IsMoved is false.
            var value = Rest(now);
            IsMoved = false;
            return value;
        }
    }
}
