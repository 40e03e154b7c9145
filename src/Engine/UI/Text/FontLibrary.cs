using System.Text.Json;

namespace Fennow.Engine.UI;

/// <summary>The game's fonts by name, as their list describes them. A font's file is read when a text first needs it.</summary>
public sealed class FontLibrary
{
    public const string ListName = "fonts.json";

    private static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web);

    private readonly Dictionary<string, Font> fonts = [];
    private Dictionary<string, FontEntry> entries = [];
    private string folder = "";

    public bool IsEmpty => entries.Count == 0;

    public IReadOnlyCollection<string> Names => entries.Keys;

    public bool Has(string name) => entries.ContainsKey(name);

    /// <summary>Takes the fonts of a folder that holds a list of them.</summary>
    public void Open(string path)
    {
        folder = path;
        fonts.Clear();
        using var list = File.OpenRead(Path.Combine(path, ListName));
        entries = JsonSerializer.Deserialize<Dictionary<string, FontEntry>>(list, options)!;
    }

    public Font Get(string name)
    {
        if (fonts.TryGetValue(name, out var font))
        {
            return font;
        }

        if (!entries.TryGetValue(name, out var entry))
        {
            throw new KeyNotFoundException($"There is no font \"{name}\" among {string.Join(", ", entries.Keys)}.");
        }

        font = new Font(name, File.ReadAllBytes(Path.Combine(folder, name + ".ttf")), entry.Figures);
        font.Relate(Later(entry.Bold), Later(entry.Italic), Later(entry.Fallback));
        return fonts[name] = font;
    }

    private Lazy<Font>? Later(string? name) => name is null ? null : new Lazy<Font>(() => Get(name));
}
