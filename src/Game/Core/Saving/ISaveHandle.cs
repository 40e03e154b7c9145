namespace Fennow.Game.Core.Saving;

/// <summary>
/// Saves and loads whole records in one folder. A file is replaced as a whole: whatever ends the program, the next
/// start finds the new state or the one before.
/// </summary>
public interface ISaveHandle
{
    bool FileExists(string fileName);

    /// <summary>Writes the record as a text that people can read.</summary>
    void SaveTextFile(string fileName, object data);

    /// <summary>A missing file is written first, with a new record in it.</summary>
    T LoadTextFile<T>(string fileName)
        where T : class, new();

    void SaveBinaryFile(string fileName, object data);

    /// <summary>As <see cref="LoadTextFile{T}"/>; fails when the file holds a record of another type.</summary>
    T LoadBinaryFile<T>(string fileName)
        where T : class, new();

    void DeleteFile(string fileName);

    /// <summary>Whether the handle's folder is there.</summary>
    bool Exists();
}
