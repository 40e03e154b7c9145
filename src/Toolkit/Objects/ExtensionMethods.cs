using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Toolkit.Objects;

/// <summary>Finds objects by name, and sets what a widget shows without telling its listeners.</summary>
public static class ExtensionMethods
{
    /// <summary>The first of that name, the object itself and inactive ones included, depth first.</summary>
    public static Transform? GetChildInHierarchy(this Transform? trans, string childName) =>
        trans?.Object is { Exists: true } root ? (root.Name == childName ? root : root.Find(childName))?.Transform : null;

    /// <summary>All of that name, in the same order.</summary>
    public static Transform[]? GetChildrenInHierarchy(this Transform? trans, string childName) =>
        trans?.Object is { Exists: true } root ? [.. Branch(root).Where(found => found.Name == childName).Select(found => found.Transform)] : null;

    public static void SetValue(this Slider slider, float value) => slider.Set(value, tells: false);

    public static void SetValue(this Toggle toggle, bool value) => toggle.Set(value, tells: false);

    public static void SetValue(this InputField inputField, string value) => inputField.Set(value, tells: false);

    public static void SetValue(this DropDown dropdown, int value) => dropdown.Set(value, tells: false);

    private static IEnumerable<SceneObject> Branch(SceneObject root) => root.Children.SelectMany(Branch).Prepend(root);
}
