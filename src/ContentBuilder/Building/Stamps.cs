using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Fennow.ContentBuilder.Building;

/// <summary>Remembers from what each step was built last, and which files it wrote.</summary>
public sealed class Stamps
{
    /// <summary>"Sounds/Signal.cs=..." for each source file of the builder.</summary>
    private static readonly string[] sourceHashes = typeof(Stamps).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .Single(attribute => attribute.Key == "SourceHashes").Value!.Replace('\\', '/').Split(' ');

    private readonly string folder;
    private readonly string file;
    private readonly Dictionary<string, Stamp> stamps;

    public Stamps(string folder)
    {
        this.folder = folder;
        file = Path.Combine(folder, "stamps.json");
        stamps = File.Exists(file) ? JsonSerializer.Deserialize<Dictionary<string, Stamp>>(File.ReadAllBytes(file))! : [];
    }

    /// <summary>The fingerprint of everything that decides the step's result, the code that runs it included.</summary>
    public static string Fingerprint(BuildStep step)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var code in sourceHashes.Where(code => code.StartsWith(step.Code, StringComparison.Ordinal)))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(code));
        }

        hash.AppendData(Encoding.UTF8.GetBytes(step.Facts));
        foreach (var source in step.Sources)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(source)));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(source)));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    public bool IsCurrent(string step, string fingerprint)
    {
        lock (stamps)
        {
            return stamps.TryGetValue(step, out var stamp) && stamp.Fingerprint == fingerprint
                && stamp.Files.All(name => File.Exists(Path.Combine(folder, name)));
        }
    }

    /// <summary>Before a step writes: if it is stopped half-way, its files must not pass for those of its last run.</summary>
    public void Expire(string step)
    {
        lock (stamps)
        {
            if (stamps.TryGetValue(step, out var last))
            {
                stamps[step] = last with { Fingerprint = "" };
                Save();
            }
        }
    }

    /// <summary>Notes a finished step and removes what its last run wrote and this one did not.</summary>
    public void Set(string step, string fingerprint, IReadOnlyList<string> files)
    {
        lock (stamps)
        {
            if (stamps.TryGetValue(step, out var last))
            {
                foreach (var name in last.Files.Except(files))
                {
                    File.Delete(Path.Combine(folder, name));
                }
            }

            stamps[step] = new Stamp(fingerprint, files);
            Save();
        }
    }

    /// <summary>A build that is stopped half-way must not leave half a file behind.</summary>
    private void Save()
    {
        File.WriteAllBytes(file + ".new", JsonSerializer.SerializeToUtf8Bytes(stamps));
        File.Move(file + ".new", file, overwrite: true);
    }

    /// <summary>What a step was last built from, and the files that came of it.</summary>
    private sealed record Stamp(string Fingerprint, IReadOnlyList<string> Files);
}
