/*
 * Searches the assemblies of Platform, WebCallInfo and FennowGame by reflection for static fields
 * that can change, and fails on each one that is not listed in shared with a reason.
 * MutableStatics picks the fields: it passes over generated types, constants and read-only fields
 * whose type cannot change, and names the rest as type and member. The list is checked the other
 * way round too, so it cannot go stale. Forgetful is a sample with known members, on which the
 * second test tries the filter itself.
 */
using System.CodeDom.Compiler;
using System.Collections;
using System.Reflection;
using System.Text;
using Fennow.Engine;
using Fennow.Game.StartUp;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Tests;

/// <summary>A forgotten static fails other tests now and then, with nothing pointing at it. This test points at it.</summary>
public sealed class StaticStateTests
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const string ReflectionCache = "A thread-safe cache of what reflection tells, which is the same for every game.";
    private const string FilledOnce = "Filled by the class's own static fields as they are created, and only read afterwards.";

    /// <summary>What the games of a process may share, and why.</summary>
    private static readonly Dictionary<string, string> shared = new()
    {
        ["ComponentTypes.scanned"] = ReflectionCache,
        ["TypeMembers.known"] = ReflectionCache,
        ["RecordShape.known"] = ReflectionCache,
        ["ValueConversion.implicitConversions"] = ReflectionCache,
        ["GameEventCode.codes"] = FilledOnce,
        ["GameEventCode.codesByType"] = FilledOnce,
    };

    [Fact]
    public void Games_share_nothing_that_can_change()
    {
        Assembly[] assemblies = [typeof(Platform).Assembly, typeof(WebCallInfo).Assembly, typeof(FennowGame).Assembly];

        var found = assemblies.SelectMany(static assembly => assembly.GetTypes()).SelectMany(MutableStatics).ToArray();

        var forgotten = found.Except(shared.Keys).ToArray();
        Assert.True(forgotten.Length == 0, $"Keep these in a PerGame<T>, or declare a table as read-only:\n{string.Join('\n', forgotten)}");
        // An entry whose field has gone, was renamed or can no longer change fails here and has to
        // leave the list.
        Assert.Empty(shared.Keys.Except(found));
    }

    [Fact]
    public void Fields_properties_events_collections_and_objects_with_state_are_found() => Assert.Equal(
        ["Forgetful.Buffer", "Forgetful.Changed", "Forgetful.Count", "Forgetful.Current", "Forgetful.Instance", "Forgetful.Names"],
        MutableStatics(typeof(Forgetful)).Order());

    /// <summary>
    /// An auto property is stored in a field such as "&lt;Current&gt;k__BackingField", which the
    /// trimming and splitting turn into "Current". An event's field already has the event's name.
    /// </summary>
    private static IEnumerable<string> MutableStatics(Type type) => IsGenerated(type)
        ? []
        : type.GetFields(Declared | BindingFlags.Static)
            .Where(static field => !field.IsLiteral && (!field.IsInitOnly || CanChange(field.FieldType)))
            .Select(field => $"{type.Name}.{field.Name.TrimStart('<').Split('>')[0]}");

    /// <summary>
    /// Looks outwards through the declaring types, because closures and caches nested in a
    /// generated class need not carry a mark of their own.
    /// </summary>
    private static bool IsGenerated(Type? type) =>
        type is not null && (type.Name.StartsWith('<') || type.IsDefined(typeof(GeneratedCodeAttribute)) || IsGenerated(type.DeclaringType));

    /// <summary>
    /// Goes by the declared type alone: a list behind IReadOnlyList&lt;string&gt; counts as
    /// unchanging, as does each value type in a read-only field.
    /// </summary>
    private static bool CanChange(Type type) =>
        !type.IsValueType
        && (IsMutableCollection(type) || type == typeof(StringBuilder) || type == typeof(Random) || (IsOurs(type) && HasWritableField(type)));

    private static bool IsOurs(Type type) => type.Namespace?.StartsWith(nameof(Fennow), StringComparison.Ordinal) == true;

    /// <summary>
    /// Reflection does not return the private fields of a base class, so each base type is asked in
    /// turn until there is none left.
    /// </summary>
    private static bool HasWritableField(Type? type) => type is not null
        && (type.GetFields(Declared | BindingFlags.Instance).Any(static field => !field.IsInitOnly && !IsConstructorParameter(field)) || HasWritableField(type.BaseType));

    /// <summary>
    /// C# keeps a captured primary constructor parameter in a field named like "&lt;clock&gt;P",
    /// which is not marked read-only. Counting it would report classes that merely read their
    /// parameter.
    /// </summary>
    private static bool IsConstructorParameter(FieldInfo field) => field.Name.EndsWith(">P", StringComparison.Ordinal);

    /// <summary>
    /// GetInterfaces leaves out the type itself, so it is appended for fields declared as
    /// ICollection&lt;T&gt;. Comparing names makes any element type match.
    /// </summary>
    private static bool IsMutableCollection(Type type) =>
        type.GetInterfaces().Append(type).Any(static kind => kind == typeof(ICollection) || kind.Name == typeof(ICollection<>).Name)
        && !type.Name.Contains("ReadOnly", StringComparison.Ordinal)
        && type.Namespace is not ("System.Collections.Immutable" or "System.Collections.Frozen");

    private sealed class Forgetful
    {
        public const int Limit = 3;

        /// <summary>
        /// Read-only fixes the reference but not the elements, and arrays implement ICollection, so
        /// this one is found.
        /// </summary>
        public static readonly int[] Buffer = new int[Limit];
        public static readonly List<string> Names = [];
        public static readonly IReadOnlyList<string> Table = ["a"];
        public static readonly PerGame<int> Own = new(() => 0);
        public static int Count = 1;

        public static event Action Changed = static () => { };

        public static string? Current { get; set; }

        public static Forgetful Instance { get; } = new();

        /// <summary>
        /// Its writable field is the reason why Instance, which has no setter, is found.
        /// </summary>
        public int Value { get; set; }
    }
}
