using System.Text.Json;

namespace Fennow.Game.Content.Updates;

/// <summary>Names the files that an update began to download and has not checked yet; it outlives the program.</summary>
public sealed class PendingDownloadList(string directory)
{
    public const string FileName = "pendingdownload.txt";

    private static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web) { WriteIndented = true };

    private readonly string path = $"{directory}/{FileName}";

    public void Save(IEnumerable<string> missingFiles)
    {
        // Written beside it first: half a list would let half-written files pass.
        File.WriteAllBytes(path + ".new", JsonSerializer.SerializeToUtf8Bytes(new Stored([.. missingFiles]), options));
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>Nothing when the list is damaged: then any file may be pending.</summary>
    public string[]? Load()
    {
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<Stored>(File.ReadAllBytes(path), options)?.Names : [];
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public void Clear() => File.Delete(path);

    private sealed record Stored(string[]? Names);
}
