using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Core.Objects;

/// <summary>Moves and clears whole branches of objects.</summary>
public static class GameObjectUtility
{
    /// <summary>Puts the child at the parent's place and on its layer; a part of the interface also fills it.</summary>
    public static void SetParentAndAlign(this SceneObject child, SceneObject? parent)
    {
        if (parent is not { Exists: true })
        {
            return;
        }

        child.SetParent(parent, keepsWorldPlacement: false);
        var transform = child.Transform;
        if (transform is RectTransform area)
        {
            area.Stretch();
            area.LocalPosition = area.LocalPosition with { Z = 0 };
        }
        else
        {
            transform.LocalPosition = Vector3.Zero;
        }

        transform.LocalRotation = Quaternion.Identity;
        transform.LocalScale = Vector3.One;
        child.Layer = parent.Layer;
    }

    public static void SetLayer(this SceneObject parent, int layer, bool includeChildren = true)
    {
        parent.Layer = layer;
        foreach (var child in includeChildren ? parent.Children : [])
        {
            child.SetLayer(layer);
        }
    }

    /// <summary>At once, so that a list can be built anew in the same frame.</summary>
    public static void DestroyChildren(this SceneObject parent, bool skipDisabledObjects = false)
    {
        foreach (var child in parent.Children.Reverse().Where(child => child.IsActiveSelf || !skipDisabledObjects).ToArray())
        {
            child.DestroyNow();
        }
    }

    public static void DestroyChildren(this Transform parentTransform, bool skipDisabledObjects = false) =>
        parentTransform.Object.DestroyChildren(skipDisabledObjects);
}
