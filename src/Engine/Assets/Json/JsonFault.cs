using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Fennow.Engine.Assets.Json;

/// <summary>The first thing in a JSON text that keeps it from being read as a type.</summary>
/// <param name="text">What is left when earlier faults were taken out of the written text.</param>
internal sealed class JsonFault(ReadOnlyMemory<byte> written, byte[] text, JsonTypeInfo type, Exception error)
{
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

        // Without its kind, an entry's other fields cannot be judged.
        faulty = faulty.Parent is { } entry && LacksKind(entry) ? entry : faulty;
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
            var kinds = value.Parent!.Type!;
            return ("There is no such kind.", $"Write one of {string.Join(", ", KindsOf(kinds))}. A new one needs its line on {kinds.Type.Name}.");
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

        if (value.Type is not { Type: var asked } || FirstSentence(error.Message) is { } said && !said.StartsWith("The JSON value could not be converted", StringComparison.Ordinal))
        {
            return (FirstSentence(error.Message), "");
        }

        var hasFields = value.Type.Kind is JsonTypeInfoKind.Object or JsonTypeInfoKind.Dictionary;
        var remedy = hasFields ? "Write fields: { ... }." : ValueForms.RemedyFor(asked);
        return ($"This cannot be read as {(Nullable.GetUnderlyingType(asked) ?? asked).Name}.", remedy);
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
