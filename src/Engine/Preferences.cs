using System.Text.Json;
using System.Text.Json.Nodes;

namespace Fennow.Engine;

/// <summary>Small values by key that outlive the program, kept in one file of the player's.</summary>
public sealed class Preferences
{
    private static readonly JsonSerializerOptions indented = new() { WriteIndented = true };

    private readonly string? file;
    private readonly JsonObject values;

    /// <param name="file">Without one, nothing outlives the program.</param>
    public Preferences(string? file = null)
    {
        this.file = file;
        values = Read(file);
    }

    public bool Has(string key) => values.ContainsKey(key);

    public int GetInt(string key, int otherwise = 0) => Get(key, otherwise);

    public float GetFloat(string key, float otherwise = 0) => Get(key, otherwise);

    public string GetText(string key, string otherwise = "") => Get(key, otherwise);

    public void Set(string key, int value) => values[key] = value;

    public void Set(string key, float value) => values[key] = value;

    public void Set(string key, string value) => values[key] = value;

    public void Remove(string key) => values.Remove(key);

    public void Clear() => values.Clear();

    /// <summary>Replaces the file as a whole, so that an end in the middle leaves the old one.</summary>
    public void Save()
    {
        if (file is null)
        {
            return;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var fresh = file + ".new";
        File.WriteAllText(fresh, values.ToJsonString(indented));
        File.Move(fresh, file, overwrite: true);
    }

    private static JsonObject Read(string? file)
    {
        if (file is null || !File.Exists(file))
        {
            return [];
        }

        try
        {
            return JsonNode.Parse(File.ReadAllText(file)) as JsonObject ?? [];
        }
        catch (JsonException)
        {
            // Preferences are conveniences: a damaged file starts over instead of keeping the game from starting.
            return [];
        }
    }

    private T Get<T>(string key, T otherwise) =>
        values[key] is JsonValue value && value.TryGetValue<T>(out var found) ? found : otherwise;
}
