using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Views;
using Fennow.Toolkit.Values;

namespace Fennow.Toolkit.Interface;

/// <summary>Lists the views for choosers in developer tools. Each list begins with nothing, for "none selected".</summary>
public static class ViewUtility
{
    public static List<Type?> GetScreensTypes() => TypeUtility.GetTypes(typeof(ScreenView), catchInterfaces: false);

    public static List<string> GetScreenTypesAsStrings(bool useAssemblyQualifiedName) =>
        TypeUtility.GetTypesAsStrings(typeof(ScreenView), useAssemblyQualifiedName, catchInterfaces: false);

    public static List<Type?> GetScreenTypeInheritingFrom(Type baseScreenType)
    {
        if (!baseScreenType.IsAssignableTo(typeof(ScreenView)))
        {
            GameEngine.Platform.Log.Error("You need to pass a valid screen type that inherits from View");
            return [null];
        }

        return TypeUtility.GetTypesInheritingFrom(baseScreenType);
    }
}
