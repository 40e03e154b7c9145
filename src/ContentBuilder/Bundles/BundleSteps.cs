/*
 * Builds a release in two rounds. In the first, a step for each plan writes one bundle and leaves
 * a JSON note that describes the bundle's file. In the second, a single step adds the bundles from
 * these notes, together with what each one needs, and completes the release. The notes are what
 * links the rounds: a bundle that is current is not packed again, yet its note still stands for
 * it.
 */
using System.Text.Json;
using Fennow.ContentBuilder.Building;
using Fennow.Game.Content;
using Fennow.Game.Content.Bundles;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core;

namespace Fennow.ContentBuilder.Bundles;

/// <summary>Packs the bundles whose files have changed, then writes the manifest and version data of the release that ships.</summary>
public static class BundleSteps
{
    private static readonly string releaseFolder = ShippedContent.FolderIn(".");

    public static void Run(Build build, string output, IReadOnlyList<BundlePlan> plans)
    {
        build.Run(plans.Select(plan => Pack(output, plan)));
        // This cannot join the run above: its fingerprint hashes the notes, which exist only once
        // that run has returned.
        build.Run([Release(output, plans)]);
    }

    private static BuildStep Pack(string output, BundlePlan plan) => new($"bundle {plan.Name}", [.. plan.Files.Values], written =>
    {
        var file = ReleaseIn(output).WriteBundle(plan.Name, plan.Files.Select(entry => KeyValuePair.Create(entry.Key, File.ReadAllBytes(entry.Value))));
        // Called for its record, not its path: when the bundle's file name changes, the old file
        // is removed.
        written.File(InRelease(file.FileName));
        File.WriteAllText(written.File(NoteOf(plan)), JsonSerializer.Serialize(file));
    })
    {
        // A fingerprint takes only the file name and bytes of a source. Without the entry names
        // among the facts, a file moved from a/x.png to b/x.png would leave the bundle as it was.
        Code = "Bundles",
        Facts = string.Join(' ', [releaseFolder, .. plan.Files.Keys]),
    };

    private static BuildStep Release(string output, IReadOnlyList<BundlePlan> plans) =>
        new("release", [.. plans.Select(plan => Path.Combine(output, NoteOf(plan)))], written =>
        {
            var release = ReleaseIn(output);
            var needs = BundleDependencies.Find(plans);
            foreach (var plan in plans)
            {
                release.Add(JsonSerializer.Deserialize<AssetBundleFileInfo>(File.ReadAllBytes(Path.Combine(output, NoteOf(plan))))!, [.. needs[plan.Name]]);
            }

            // With the bundles among its files, one whose folder is gone goes too.
            foreach (var name in release.Complete().Files.Select(file => file.Name).Append(VersionData.GetFileName(Installation.Version)))
            {
                written.File(InRelease(name));
            }
        })
        {
            Code = "Bundles",
            Facts = $"{releaseFolder} {Installation.Version}",
        };

    private static ContentRelease ReleaseIn(string output) => new(ShippedContent.FolderIn(output), Installation.Version);

    private static string InRelease(string name) => $"{releaseFolder}/{name}";

    /// <summary>Tells the release what the bundle's file is called.</summary>
    private static string NoteOf(BundlePlan plan) => $"bundles/{plan.Name}.json";
}
