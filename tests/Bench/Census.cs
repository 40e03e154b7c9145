using System.Collections;
using System.Reflection;
using Fennow.Engine;

namespace Fennow.Bench;

/// <summary>
/// How many objects of each of our own types a game holds on to. Listeners count with their delegates, so whoever forgets to
/// unsubscribe shows up by name.
/// </summary>
internal sealed class Census
{
    private const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly Dictionary<Type, FieldInfo[]> fieldsOf = [];
    private readonly Dictionary<Type, int> counts = [];
    private readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    private readonly Stack<object> waiting = new();

    /// <param name="outsiders">Whose objects are not the game's, such as the test's.</param>
    public Census(Platform game, params Type[] outsiders)
    {
        Visit(game);
        while (waiting.TryPop(out var found))
        {
            if (Array.IndexOf(outsiders, found.GetType()) < 0)
            {
                Look(found);
            }
        }

        // Or it would keep alive what the game lets go.
        seen.Clear();
        seen.TrimExcess();
    }

    public int Total => counts.Values.Sum();

    /// <summary>The types of which there are more than in an earlier count, most first.</summary>
    public IEnumerable<(Type Type, int More)> GrownSince(Census earlier) => counts
        .Select(entry => (entry.Key, entry.Value - earlier.counts.GetValueOrDefault(entry.Key)))
        .Where(static entry => entry.Item2 > 0)
        .OrderByDescending(static entry => entry.Item2);

    private static bool IsOurs(Type type) => type.Namespace?.StartsWith("Fennow", StringComparison.Ordinal) == true || typeof(Delegate).IsAssignableFrom(type);

    private static bool MayHold(Type type) => !type.IsPrimitive && !type.IsEnum && !type.IsPointer && !type.IsByRefLike && type != typeof(string);

    private void Visit(object? found)
    {
        if (found is not (null or string or MemberInfo or Assembly or Module or Thread or WeakReference or Pointer) && seen.Add(found))
        {
            waiting.Push(found);
        }
    }

    private void Look(object found)
    {
        var type = found.GetType();
        if (IsOurs(type))
        {
            counts[type] = counts.GetValueOrDefault(type) + 1;
        }

        if (found is Array array)
        {
            if (MayHold(type.GetElementType()!))
            {
                foreach (var element in (IEnumerable)array)
                {
                    Follow(element, type.GetElementType()!);
                }
            }

            return;
        }

        LookInside(found, type);
    }

    private void LookInside(object found, Type type)
    {
        foreach (var field in FieldsOf(type))
        {
            Follow(field.GetValue(found), field.FieldType);
        }
    }

    /// <summary>What lies in a struct belongs to whoever holds the struct.</summary>
    private void Follow(object? value, Type declared)
    {
        if (value is not null && declared.IsValueType)
        {
            LookInside(value, value.GetType());
        }
        else
        {
            Visit(value);
        }
    }

    private FieldInfo[] FieldsOf(Type type)
    {
        if (!fieldsOf.TryGetValue(type, out var fields))
        {
            List<FieldInfo> all = [];
            for (var level = type; level is not null; level = level.BaseType)
            {
                all.AddRange(level.GetFields(Fields).Where(static field => MayHold(field.FieldType)));
            }

            fieldsOf[type] = fields = [.. all];
        }

        return fields;
    }
}
