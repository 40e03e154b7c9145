using System.Text.Json;
using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Icons;

/// <summary>The installed set of one-colour icons: outlines in a square of 512 units, by name.</summary>
public sealed class IconSet(string file)
{
    public const float Size = 512;

    private readonly JsonElement icons = JsonDocument.Parse(File.ReadAllBytes(file)).RootElement.GetProperty("icons");

    public bool Has(string name) => icons.TryGetProperty(name, out _);

    public Shape Find(string name)
    {
        var body = icons.GetProperty(name).GetProperty("body").GetString()!;
        var start = body.IndexOf(" d=\"", StringComparison.Ordinal) + 4;
        return Shape.Parse(body[start..body.IndexOf('"', start)]);
    }
}
