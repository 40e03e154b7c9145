using System.Reflection;
using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Objects;

/// <summary>Copies components.</summary>
public static class ComponentUtility
{
    private const BindingFlags OwnMembers = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>Gives the component what the other one's own class declares; nothing when their classes differ.</summary>
    public static T? GetCopyOf<T>(this Component comp, T other)
        where T : Component
    {
        var type = comp.GetType();
        if (type != other.GetType())
        {
            return null;
        }

        foreach (var property in type.GetProperties(OwnMembers).Where(property => property is { CanRead: true, CanWrite: true }))
        {
            try
            {
                property.SetValue(comp, property.GetValue(other));
            }
            catch (Exception error) when (error is TargetInvocationException or TargetParameterCountException)
            {
                // What stands behind it comes with the fields.
            }
        }

        foreach (var field in type.GetFields(OwnMembers))
        {
            field.SetValue(comp, field.GetValue(other));
        }

        return comp as T;
    }

    public static T? AddComponent<T>(this SceneObject go, T toAdd)
        where T : Component, new() => go.Add<T>().GetCopyOf(toAdd);
}
