using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Fennow.Engine.Assets.Json;

/// <summary>The first thing in a JSON text that keeps it from being read as a type.</summary>
/// <param name="text">What is left when earlier faults were taken out of the written text.</param>
internal sealed class JsonFault(ReadOnlyMemory<byte> written, byte[] text, JsonTypeInfo type, Exception error)
{
    private static readonly Dictionary<Type, string> Forms = new()
    {
        [typeof(string)] = "Write a text in quotes.",
        [typeof(bool)] = "Write true or false.",
        [typeof(int)] = "Write a whole number.",
        [typeof(long)] = "Write a whole number.",
        [typeof(float)] = "Write a number.",
        [typeof(double)] = "Write a number.",
        [typeof(Color)] = "Write \"#RRGGBB\", \"#RRGGBBAA\" or the name of a colour of the theme.",
        [typeof(Vector2)] = "Write [x, y].",
        [typeof(Vector3)] = "Write [x, y, z].",
        [typeof(Vector4)] = "Write [x, y, z, w].",
        [typeof(Quaternion)] = "Write [x, y, z, w].",
        [typeof(Curve)] = "Write \"linear\", \"smooth\", a number or points in order of time: [[0, 1], [1, 3]].",
        [typeof(Gradient)] = "Write a colour, a list of colours or stops in order: [[0, \"#FFFFFF\"], [1, \"#000000\"]].",
    };

    /// <summary>Tells the fault and blanks it in the text; false when nothing would be left.</summary>
    public bool TakeOut(string file, ICollection<Finding> findings)
    {
        JsonOutline outline;
        try
        {
            outline = JsonOutline.Of(text, type);
        }
        catch (JsonException broken)
        {
            var brokenLine = (int)(broken.LineNumber ?? 0) + 1;
            findings.Add(new Finding(file, brokenLine, "", "This is not valid JSON.", FirstSentence(broken.Message)));
            return false;
        }

        var faulty = error is JsonException { LineNumber: { } faultLine, BytePositionInLine: { } column }
            ? outline.At(PositionOf((int)faultLine) + (int)column)
            : outline.All().FirstOrDefault(LacksKind) ?? outline;
        faulty = LacksKind(faulty) ? faulty.Children.Find(IsKind) ?? faulty : faulty;
        var (problem, remedy) = Describe(faulty);
        var line = text.AsSpan(0, faulty.Start).Count((byte)'\n') + 1;
        var place = JsonOutline.Of(written.Span, type).At(faulty.Start).Place;
        findings.Add(new Finding(file, line, place, problem, remedy));

        // An entry whose kind is unknown can only go as a whole.
        return Blank(IsKind(faulty) ? faulty.Parent! : faulty);
    }

    private static bool LacksKind(JsonOutline value) =>
        value is { IsObject: true, Type: { PolymorphismOptions: not null, Type.IsAbstract: true } };

    private static bool IsKind(JsonOutline value) =>
        value.Name is { } name && value.Parent?.Type?.PolymorphismOptions?.TypeDiscriminatorPropertyName == name;

    private static string[] KindsOf(JsonTypeInfo type) =>
        [.. type.PolymorphismOptions!.DerivedTypes.Select(static derived => $"{derived.TypeDiscriminator}")];

    private static string FirstSentence(string message) => message.Split(" Path: ")[0].Split(" LineNumber: ")[0];

    private (string Problem, string Remedy) Describe(JsonOutline value)
    {
        if (IsKind(value))
        {
            return ("There is no such kind.", $"Write one of {string.Join(", ", KindsOf(value.Parent!.Type!))}.");
        }

        if (LacksKind(value))
        {
            return ("The kind is missing.", $"Add \"kind\": one of {string.Join(", ", KindsOf(value.Type!))}.");
        }

        if (value is { Name: { } name, Parent.Type: { Kind: JsonTypeInfoKind.Object } owner })
        {
            if (owner.TypeOf(name) is null)
            {
                return ($"{owner.Type.Name} has no such field.", Finding.Suggest(name, [.. owner.Properties.Select(static p => p.Name)]));
            }

            if (value.Parent.Children.Find(other => name.Equals(other.Name, StringComparison.OrdinalIgnoreCase)) != value)
            {
                return ("The field is given twice.", "Keep one of them.");
            }
        }

        var asked = value.Type is null ? null : Nullable.GetUnderlyingType(value.Type.Type) ?? value.Type.Type;
        if (asked is null || FirstSentence(error.Message) is { } said && !said.StartsWith("The JSON value could not be converted", StringComparison.Ordinal))
        {
            return (FirstSentence(error.Message), "");
        }

        var remedy = asked.IsEnum ? $"Write one of {string.Join(", ", Enum.GetNames(asked))}."
            : Forms.TryGetValue(asked, out var form) ? form
            : value.Type!.Kind switch
            {
                JsonTypeInfoKind.Enumerable => "Write a list: [ ... ].",
                JsonTypeInfoKind.Object or JsonTypeInfoKind.Dictionary => "Write fields: { ... }.",
                _ => "",
            };
        return ($"This cannot be read as {asked.Name}.", remedy);
    }

    private int PositionOf(int line)
    {
        var position = 0;
        for (; line > 0; line--)
        {
            position += text.AsSpan(position).IndexOf((byte)'\n') + 1;
        }

        return position;
    }

    /// <summary>Keeps the line ends, so that later findings name the right lines.</summary>
    private bool Blank(JsonOutline value)
    {
        if (value.Parent is null)
        {
            return false;
        }

        // The comma goes with it; one that is left at the end of a list does no harm.
        var next = value.Parent.Children.SkipWhile(other => other != value).Skip(1).FirstOrDefault();
        var end = next?.Start ?? value.End;
        foreach (ref var letter in text.AsSpan(value.Start..end))
        {
            letter = letter == (byte)'\n' ? letter : (byte)' ';
        }

        return true;
    }
}
