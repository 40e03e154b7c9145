namespace Fennow.Engine.Assets;

/// <summary>Where authored files come from: a folder, a bundle, or what is built into the program.</summary>
public interface IContentSource
{
    /// <summary>The paths of all files, with slashes and file endings.</summary>
    IEnumerable<string> Paths { get; }

    /// <summary>The paths that lie in a folder or below it.</summary>
    /// <param name="folder">Ends with a slash.</param>
    IEnumerable<string> PathsIn(string folder) => Paths.Where(path => path.StartsWith(folder, StringComparison.Ordinal));

    /// <summary>Null when there is no such file.</summary>
    byte[]? Read(string path);
}
