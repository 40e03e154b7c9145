using System.Text.Json;
using System.Text.Json.Serialization;
using Fennow.ContentBuilder.Checks;

namespace Fennow.ContentBuilder.Art;

/// <summary>Reads authored data strictly: an unknown or a missing field is a finding, never a silent default.</summary>
public static class JsonFile
{
    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectRequiredConstructorParameters = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
    };

    public static T Read<T>(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllBytes(file), Options)!;
        }
        catch (JsonException error)
        {
            throw new ContentException([new Finding(file, $"line {error.LineNumber + 1}", error.Message)]);
        }
    }
}
