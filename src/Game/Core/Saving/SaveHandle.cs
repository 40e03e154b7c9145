/*
 * Stores records as files in one folder, either as indented JSON or as gzip-packed compact JSON
 * with the full name of the type in front. Both kinds of save turn the record into bytes and hand
 * them to a SaveFile, which swaps them in and keeps the version before. Both kinds of load go
 * through Load, which gives SaveFile the matching decoder and saves a default record when no
 * version can be read.
 */
using System.IO.Compression;
using System.Text.Json;

namespace Fennow.Game.Core.Saving;

/// <summary>One folder of save files, each a record as JSON.</summary>
public sealed class SaveHandle : ISaveHandle
{
    private static readonly JsonSerializerOptions text = new() { WriteIndented = true, IncludeFields = true };
    private static readonly JsonSerializerOptions compact = new() { IncludeFields = true };

    private readonly string directory;

    public SaveHandle(string directory)
    {
        this.directory = directory;
        Directory.CreateDirectory(directory);
    }

    public bool FileExists(string fileName) => FileOf(fileName).Exists;

    public void SaveTextFile(string fileName, object data) =>
        FileOf(fileName).Write(JsonSerializer.SerializeToUtf8Bytes(data, data.GetType(), text));

    public T LoadTextFile<T>(string fileName)
        where T : class, new() =>
        Load(fileName, SaveTextFile, content => JsonSerializer.Deserialize<T>(content, text));

    public void SaveBinaryFile(string fileName, object data)
    {
        using var packed = new MemoryStream();
        using (var writer = new BinaryWriter(new GZipStream(packed, CompressionLevel.Fastest)))
        {
            // The name is written with its length, the JSON after it without one: it runs to the
            // end of the stream.
            writer.Write(data.GetType().FullName ?? "");
            writer.Write(JsonSerializer.SerializeToUtf8Bytes(data, data.GetType(), compact));
        }

        // Only closing the writer puts out the last compressed block and the gzip trailer, so the
        // bytes are taken after it. ToArray works on the closed stream too.
        FileOf(fileName).Write(packed.ToArray());
    }

    public T LoadBinaryFile<T>(string fileName)
        where T : class, new() => Load(fileName, SaveBinaryFile, ReadBinary<T>);

    public void DeleteFile(string fileName) => FileOf(fileName).Delete();

    public bool Exists() => Directory.Exists(directory);

    private static T? ReadBinary<T>(byte[] content)
        where T : class
    {
        // Unpacked whole before it is read: only its end tells whether it is sound.
        using var unpacked = new MemoryStream();
        using (var packed = new GZipStream(new MemoryStream(content), CompressionMode.Decompress))
        {
            packed.CopyTo(unpacked);
        }

        unpacked.Position = 0;
        using var reader = new BinaryReader(unpacked);
        var typeName = reader.ReadString();
        // ReadString has left the stream at the first byte of the JSON, where Deserialize goes on.
        // SaveFile does not catch an InvalidCastException, so a file of another type is not set
        // aside as damaged; the exception reaches the caller.
        return typeName == typeof(T).FullName
            ? JsonSerializer.Deserialize<T>(unpacked, compact)
            : throw new InvalidCastException($"The file holds a {typeName}, not a {typeof(T).FullName}.");
    }

    private T Load<T>(string fileName, Action<string, object> save, Func<byte[], T?> read)
        where T : class, new()
    {
        if (FileOf(fileName).Read(read) is { } saved)
        {
            return saved;
        }

        // Saved in the same format that read expects, so the next load finds this record.
        var fresh = new T();
        save(fileName, fresh);
        return fresh;
    }

    private SaveFile FileOf(string fileName) => new(Path.Combine(directory, fileName));
}
