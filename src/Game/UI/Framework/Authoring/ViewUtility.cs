/*
 * Narrows the type list from TypeUtility to screen views, as types or as names, and lets its null
 * entry through each filter to stand for no selection.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Values;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Authoring;

/// <summary>Lists the views for choosers in developer tools. Each list begins with nothing, for "none selected".</summary>
public static class ViewUtility
{
    public static List<Type?> GetScreensTypes() => [.. TypeUtility.GetTypes<ScreenView>().Where(static type => type != typeof(ScreenView))];

    /// <summary>
    /// The null entry becomes an empty string, so positions match those of GetScreensTypes.
    /// </summary>
    public static List<string> GetScreenTypesAsStrings(bool useAssemblyQualifiedName) =>
        [.. GetScreensTypes().Select(type => (useAssemblyQualifiedName ? type?.AssemblyQualifiedName : type?.Name) ?? "")];

    public static List<Type?> GetScreenTypeInheritingFrom(Type baseScreenType)
    {
        if (!baseScreenType.IsAssignableTo(typeof(ScreenView)))
        {
            GameEngine.Platform.Log.Error("You need to pass a valid screen type that inherits from View");
            return [null];
        }

        // Null passes by way of the fallback to true. The base type counts as assignable to
        // itself, so it is not filtered out.
        return [.. TypeUtility.GetTypes<ScreenView>().Where(type => type?.IsAssignableTo(baseScreenType) ?? true)];
    }
}
