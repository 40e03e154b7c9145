using System.Text.RegularExpressions;
using Fennow.Game.Content.Bundles;

namespace Fennow.ContentBuilder.Bundles;

/// <summary>A bundle needs those in which lies something that an attribute of its templates names.</summary>
internal static partial class BundleDependencies
{
    /// <summary>For each bundle all that it needs, directly or through others.</summary>
    public static Dictionary<string, SortedSet<string>> Find(IReadOnlyList<BundlePlan> plans)
    {
        var owners = plans
            .SelectMany(plan => plan.Files.Keys.Select(entry => (Path: $"{AssetBundleManifest.RawNameOf(plan.Name)}/{Path.ChangeExtension(entry, null)}", plan.Name)))
            .ToLookup(asset => asset.Path, asset => asset.Name);
        var needs = plans.ToDictionary(plan => plan.Name, _ => new SortedSet<string>(StringComparer.Ordinal));
        foreach (var plan in plans)
        {
            var named = plan.Files.Values.Where(file => Path.GetExtension(file) == ".xml")
                .SelectMany(file => PathAttribute().Matches(File.ReadAllText(file)))
                .SelectMany(match => owners[match.Groups[1].Value].Take(1));
            foreach (var other in named.Distinct())
            {
                Add(needs, plan.Name, other);
            }
        }

        return needs;
    }

    private static void Add(Dictionary<string, SortedSet<string>> needs, string bundle, string other)
    {
        // Bundles in a circle would wait for each other. Nothing is lost: a template also finds what is not loaded.
        if (AssetBundleManifest.RawNameOf(other) == AssetBundleManifest.RawNameOf(bundle) || needs[other].Contains(bundle))
        {
            return;
        }

        foreach (var (_, needed) in needs.Where(entry => entry.Key == bundle || entry.Value.Contains(bundle)))
        {
            needed.UnionWith([other, .. needs[other]]);
        }
    }

    [GeneratedRegex("=\"([^\"]+/[^\"]+)\"")]
    private static partial Regex PathAttribute();
}
