/*
 * Converts a SpriteTable to JSON and back, in three sections: full sprites, further names, and
 * numbers. The last two hold only the name of a sprite, so Read must fill the table from the
 * sprites before it resolves either. Write and ReadSprite have to agree on property names and on
 * the order within "place".
 */
using System.Text.Json;

namespace Fennow.Engine.UI.Sprites;

/// <summary>The sprite table as JSON: written by the content builder, read by the game.</summary>
public static class SpriteTableFile
{
    public const string Name = "sprites.json";

    /// <summary>The folder in which content brings a table of its own.</summary>
    public const string Folder = "sprites";

    public static SpriteTable Read(Stream stream)
    {
        // The document can go once the table is filled, since GetString and the number getters
        // copy values out of it.
        using var document = JsonDocument.Parse(stream);
        var root = document.RootElement;
        var table = new SpriteTable();
        foreach (var sprite in root.GetProperty("sprites").EnumerateObject())
        {
            table.Add(ReadSprite(sprite.Name, sprite.Value));
        }

        foreach (var name in root.GetProperty("names").EnumerateObject())
        {
            // AddName looks its target up in the table and throws when it is missing; a name
            // already taken throws too.
            table.AddName(name.Name, name.Value.GetString()!);
        }

        foreach (var number in root.GetProperty("numbers").EnumerateObject())
        {
            table.AddNumber(int.Parse(number.Name), number.Value.GetString()!);
        }

        return table;
    }

    public static void Write(SpriteTable table, Stream stream)
    {
        using var json = new Utf8JsonWriter(stream, new JsonWriterOptions { Indented = true });
        json.WriteStartObject();
        json.WriteStartObject("sprites");
        foreach (var (name, sprite) in table.Sprites)
        {
            // The table also lists a sprite under its added names. Only the entry whose key is the
            // sprite's own name carries the measures; the others go to "names" below.
            if (name == sprite.Name)
            {
                Write(json, sprite);
            }
        }

        json.WriteEndObject();
        json.WriteStartObject("names");
        foreach (var (name, sprite) in table.Sprites)
        {
            if (name != sprite.Name)
            {
                json.WriteString(name, sprite.Name);
            }
        }

        json.WriteEndObject();
        json.WriteStartObject("numbers");
        foreach (var (number, sprite) in table.Numbered)
        {
            // JSON keys are strings, so 7 becomes "7" and Read parses it back.
            json.WriteString(number.ToString(), sprite.Name);
        }

        json.WriteEndObject();
        json.WriteEndObject();
    }

    private static Sprite ReadSprite(string name, JsonElement json)
    {
        // Four integers in the order x, y, width, height. Each property is required: GetProperty
        // throws when one is absent, even where Sprite has a default.
        var place = json.GetProperty("place");
        return new Sprite(name, json.GetProperty("atlas").GetString()!,
            place[0].GetInt32(), place[1].GetInt32(), place[2].GetInt32(), place[3].GetInt32())
        {
            Scale = json.GetProperty("scale").GetSingle(),
            Margin = json.GetProperty("margin").GetSingle(),
            Cut = json.GetProperty("cut").GetSingle(),
        };
    }

    private static void Write(Utf8JsonWriter json, Sprite sprite)
    {
        json.WriteStartObject(sprite.Name);
        json.WriteString("atlas", sprite.Atlas);
        json.WriteStartArray("place");
        json.WriteNumberValue(sprite.X);
        json.WriteNumberValue(sprite.Y);
        json.WriteNumberValue(sprite.Width);
        json.WriteNumberValue(sprite.Height);
        json.WriteEndArray();
        json.WriteNumber("scale", sprite.Scale);
        json.WriteNumber("margin", sprite.Margin);
        json.WriteNumber("cut", sprite.Cut);
        json.WriteEndObject();
    }
}
