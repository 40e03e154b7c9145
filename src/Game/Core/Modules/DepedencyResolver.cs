namespace Fennow.Game.Core.Modules;

/// <summary>Sorts nodes into the groups in which they may start, each after all that it depends on.</summary>
public static class DepedencyResolver
{
    /// <summary>
    /// Level by level, every node exactly once. A dependency on a node that is not there can never be met,
    /// so it fails as a circle does.
    /// </summary>
    public static IReadOnlyList<T[]> Resolve<T>(IEnumerable<T> nodes)
        where T : IDependencyNode
    {
        var remaining = new OrderedDictionary<string, (T Node, HashSet<string> Missing)>();
        foreach (var node in nodes)
        {
            remaining.Add(node.Id, (node, [.. node.Depedencies]));
        }

        var groups = new List<T[]>();
        while (remaining.Count > 0)
        {
            var ready = remaining.Values.Where(entry => entry.Missing.Count == 0).Select(entry => entry.Node).ToArray();
            if (ready.Length == 0)
            {
                throw new InvalidOperationException(
                    "Circular depedency in one of these nodes: " + string.Join(", ", remaining.Keys));
            }

            foreach (var node in ready)
            {
                remaining.Remove(node.Id);
            }

            foreach (var (_, missing) in remaining.Values)
            {
                missing.ExceptWith(ready.Select(node => node.Id));
            }

            groups.AddRange(Pack(ready));
        }

        return groups;
    }

    /// <summary>Heaviest first, each into the first group that has room for it.</summary>
    private static IEnumerable<T[]> Pack<T>(T[] level)
        where T : IDependencyNode
    {
        var groups = new List<List<T>>();
        foreach (var node in level.OrderByDescending(node => node.Weight))
        {
            var group = groups.Find(group => group.Sum(member => member.Weight) + node.Weight < 1f);
            if (group is null)
            {
                groups.Add(group = []);
            }

            group.Add(node);
        }

        return groups.Select(group => group.ToArray());
    }
}
