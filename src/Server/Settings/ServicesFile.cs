using System.Text.Json;
using System.Text.Json.Nodes;
using Fennow.Protocol.Json;

namespace Fennow.Server.Settings;

/// <summary>Reads the files that the services start with. What is wrong in one is told with its place.</summary>
internal static class ServicesFile
{
    /// <param name="ownFile">Says only what differs from the first; it may be missing.</param>
    /// <param name="defaults">Holds before the shipped file, and gives way to the own one.</param>
    public static T Read<T>(string shippedFile, string? ownFile = null, JsonObject? defaults = null)
        where T : class
    {
        var tree = Parse(shippedFile);
        Overlay(tree, defaults ?? []);
        if (ownFile is not null && File.Exists(ownFile))
        {
            Overlay(tree, Parse(ownFile));
            shippedFile = ownFile;
        }

        var reading = JSonConverter.Read<T>(tree.ToJsonString());
        string? problem = reading.Failure ?? reading.Misfits.FirstOrDefault()
            ?? (reading.UnknownMembers is [_, ..] unknown ? $"'{string.Join("', '", unknown)}' is not a setting, or not any more: delete it or correct its name" : null);
        return problem is null ? reading.Value! : throw new SettingsException($"{shippedFile}: {problem}");
    }

    private static JsonObject Parse(string file)
    {
        try
        {
            return JsonNode.Parse(File.ReadAllText(file)) as JsonObject
                ?? throw new SettingsException($"{file}: the file must hold one object");
        }
        catch (JsonException problem)
        {
            throw new SettingsException($"{file}: {problem.Message}");
        }
    }

    private static void Overlay(JsonObject below, JsonObject above)
    {
        foreach (var (name, value) in above)
        {
            if (value is JsonObject inner && below[name] is JsonObject outer)
            {
                Overlay(outer, inner);
            }
            else
            {
                below[name] = value?.DeepClone();
            }
        }
    }
}
