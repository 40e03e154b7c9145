/*
 * Composes a Markdown page from two sources: reflection gives the effect types, their fields and
 * defaults, and a search through the C# files gives the summaries. Compose first adds a section
 * for each table of effects. While Add describes the fields, Kind notes in objects the game's own
 * types that it meets, and Compose goes on adding those until no new one turns up.
 */
using System.Collections;
using System.Globalization;
using System.Net;
using System.Reflection;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Definitions.Rules;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Spells.Effects;
using Fennow.Game.Match.Status.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions;

/// <summary>
/// Writes the page of all kinds of effects for whoever tunes them: their fields as the game reads them, explained by the
/// summaries in its code.
/// </summary>
internal sealed partial class EffectPage
{
    private const string Head = """
        # Effects

        Every `"kind"` of effect that a definition can name, with its fields. The build writes this page from the summaries in the code. A field that is left out has the value after `=`, or none.


        """;

    /// <summary>
    /// The base types carry the JsonDerivedType attributes from which the kinds are listed, so a
    /// kind without such an attribute does not get onto the page.
    /// </summary>
    private static readonly (string Title, Type Table)[] tables =
    [
        ("Of spells", typeof(BaseSpellEffectData)), ("Of statuses", typeof(BaseStatusEffectData)), ("Of passive abilities", typeof(BaseAbilityEffectData)),
    ];

    /// <summary>
    /// Source files by bare name. Summary looks for a type in the file named after it, and a type
    /// that has none gets an empty explanation. Where two folders hold the same file name, the
    /// first one found is taken.
    /// </summary>
    private readonly Dictionary<string, string> files;
    private readonly StringBuilder page = new(Head);
    /// <summary>
    /// Sorted by name, so that the page comes out in a steady order. It is filled as a side effect
    /// of Kind.
    /// </summary>
    private readonly SortedDictionary<string, Type> objects = new(StringComparer.Ordinal);

    private EffectPage(string code) => files = Directory.EnumerateFiles(code, "*.cs", SearchOption.AllDirectories)
        .GroupBy(Path.GetFileNameWithoutExtension).ToDictionary(static same => same.Key!, static same => same.First());

    public static BuildStep Create(string content) =>
        new("effect page", [], written => File.WriteAllText(written.File("effects.md"), Compose(Path.Combine(content, "../src/Game"))))
        {
            Code = "Definitions",
            Facts = $"{typeof(BaseSpellEffectData).Module.ModuleVersionId}",
        };

    /// <param name="code">The folder of the game's sources.</param>
    public static string Compose(string code)
    {
        var page = new EffectPage(code);
        foreach (var (title, table) in tables)
        {
            page.Add(title, table.GetCustomAttributes<JsonDerivedTypeAttribute>().Select(static kind => kind.DerivedType).OrderBy(static type => type.Name, StringComparer.Ordinal));
        }

        // What stands in these may bring further ones.
        HashSet<Type> told = [];
        // The list must be copied before Add runs, since Add can put further types into objects.
        // If an effect holds A and A holds B, the first round tells A, the second B, and the third
        // finds nothing and ends. Only the first round has a title, so later ones continue its
        // section.
        while (page.objects.Values.Except(told).ToList() is { Count: > 0 } found)
        {
            page.Add(told.Count == 0 ? "Objects in their fields" : null, found);
            told.UnionWith(found);
        }

        return page.page.ToString();
    }

    /// <summary>
    /// Entities are decoded last, so that an escaped angle bracket is not taken for a tag. A see
    /// cref to Foo.Bar comes out as Bar in backticks.
    /// </summary>
    private static string Plain(string summary) =>
        WebUtility.HtmlDecode(Spaces().Replace(Reference().Replace(summary.Replace("///", " "), static found => $"`{found.Groups[1].Value}{found.Groups[2].Value}`"), " ").Trim());

    private static string Camel(string name) => JsonNamingPolicy.CamelCase.ConvertName(name);

    private void Add(string? title, IEnumerable<Type> types)
    {
        page.Append(title is null ? "" : $"## {title}\n\n");
        foreach (var type in types)
        {
            page.Append($"### {type.Name}\n\n{Summary(type, $@"(?:class|record|struct) {type.Name}\b")}\n\n");
            // Defaults are read from a fresh instance. A type without a public constructor that
            // takes no arguments gives null, and its fields show no default.
            var defaults = type.GetConstructor([])?.Invoke(null);
            // Made into a list because it is used twice below, and each pass would call Kind and
            // search the source files again.
            var fields = Part.FieldsOf(type).Select(field =>
                $"| `{Camel(field.Name)}` | {Kind(field.Property.PropertyType)}{Default(field.Property, defaults)} | {Explain(field.Property)} |\n").ToList();
            page.Append(fields.Count == 0 ? "" : $"| Field | Value | |\n|---|---|---|\n{string.Concat(fields)}\n");
        }
    }

    /// <summary>
    /// Searches the file of the declaring type, because an inherited property has its summary
    /// there.
    /// </summary>
    private string Explain(PropertyInfo property) => Summary(property.DeclaringType!, $@"\b{property.Name} (?:\{{|=>)");

    /// <param name="declaration">What follows the summary in the file of the type, after any attributes.</param>
    private string Summary(Type type, string declaration) =>
        files.TryGetValue(type.Name.Split('`')[0], out var file)
            && Regex.Match(File.ReadAllText(file), $@"<summary>((?:(?!</summary>)[\s\S])*)</summary>\s*(?:(?:///|\[).*\s+)*(?:public|internal) .*?{declaration}") is { Success: true } found
            ? Plain(found.Groups[1].Value) : "";

    /// <summary>
    /// The order of the tests matters: a string is also an IEnumerable, so it has to be caught
    /// before the lists.
    /// </summary>
    private string Kind(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } value)
        {
            return Kind(value);
        }

        if (type.IsEnum)
        {
            return string.Join(", ", Enum.GetNames(type).Select(static name => $"`{name}`"));
        }

        if (type == typeof(string) || type.IsAssignableTo(typeof(IIdentifier)))
        {
            return type == typeof(string) ? "text" : $"a name ({type.Name})";
        }

        if (type.IsAssignableTo(typeof(IEnumerable)))
        {
            // The last type argument is the element of a list and the value of a dictionary: one
            // from string to int reads as a list of numbers, and its keys are not told.
            return $"list of: {Kind(type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[^1])}";
        }

        if (type.IsPrimitive)
        {
            return type == typeof(bool) ? "`true`, `false`" : "number";
        }

        // Only types of the game's assembly get a section of their own. TryAdd, because the same
        // type can stand in many fields.
        if (type.Assembly == typeof(BaseSpellEffectData).Assembly)
        {
            objects.TryAdd(type.Name, type);
        }

        return type.Name;
    }

    /// <summary>
    /// Shows a default only where it says something: null, false, zero, an empty text and an enum's
    /// zero value all give nothing. The invariant culture keeps 1.5 from being written with a
    /// comma.
    /// </summary>
    private static string Default(PropertyInfo property, object? defaults) => defaults is null ? "" : property.GetValue(defaults) switch
    {
        true => " = `true`",
        string { Length: > 0 } text => $" = `{text}`",
        Enum value when Convert.ToInt64(value, null) != 0 => $" = `{value}`",
        ValueType number and not Enum and not bool when $"{number}" != "0" => string.Create(CultureInfo.InvariantCulture, $" = {number}"),
        _ => "",
    };

    /// <summary>
    /// The first group catches the last word of a reference, without its qualifiers and arguments,
    /// the second the content of a c element. One of them is always empty, so Plain can simply join
    /// them.
    /// </summary>
    [GeneratedRegex("""<(?:see cref|paramref name|see langword)="(?:[\w.<>{}]*\.)?([\w{}]+)(?:\([^"]*\))?"\s*/>|<c>([^<]*)</c>""")]
    private static partial Regex Reference();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Spaces();
}
