/*
 * Checks how DepedencyResolver sorts nodes into groups, where a node comes in a later group than
 * what it needs. Nodes and expected groups are written as short texts, which Read and Ids
 * translate. Failures are checked by exception.
 */
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tests.Core.Modules;

public sealed class DepedencyResolverTests
{
    /// <summary>
    /// Weights in a group must stay below 1, and heavier nodes are placed first: C at 0.6 takes A
    /// at 0.3 but neither D nor B, which form the next group. A node of weight 1 stands alone.
    /// </summary>
    [Theory]
    [InlineData("A; B<A; C<A; D<B,C", "A | B C | D")]
    [InlineData("D<B,C; C<A; B<A; A", "A | C B | D")]
    [InlineData("A:0.3; B:0.2; C:0.6; D:0.5", "C A | D B")]
    [InlineData("A:0.5; B:0.5", "A | B")]
    [InlineData("A:1; B; C", "A | B C")]
    [InlineData("", "")]
    public void Nodes_come_after_what_they_need_in_groups_that_are_not_too_heavy(string nodes, string groups) =>
        Assert.Equal(groups, string.Join(" | ", DepedencyResolver.Resolve(Read(nodes)).Select(Ids)));

    /// <summary>
    /// C is named for needing B, which needs itself; an absent need gives the same message.
    /// </summary>
    [Theory]
    [InlineData("A; B<A,B; C<B; D", "B, C")]
    [InlineData("A; B<Absent; C", "B")]
    public void What_can_never_start_is_named(string nodes, string named)
    {
        var error = Assert.Throws<InvalidOperationException>(() => DepedencyResolver.Resolve(Read(nodes)));
        Assert.Equal("Circular depedency in one of these nodes: " + named, error.Message);
    }

    [Fact]
    public void Two_nodes_cannot_share_an_id() =>
        Assert.Throws<ArgumentException>(() => DepedencyResolver.Resolve(Read("A; A")));

    private static string Ids(IEnumerable<Node> group) => string.Join(' ', group.Select(node => node.Id));

    /// <summary>Reads "id:weight&lt;needed,needed; ...".</summary>
    private static IEnumerable<Node> Read(string nodes) =>
        from node in nodes.Split("; ", StringSplitOptions.RemoveEmptyEntries)
        let parts = node.Split('<')
        let head = parts[0].Split(':')
        select new Node(
            head[0],
            parts.Length > 1 ? parts[1].Split(',') : [],
            head.Length > 1 ? float.Parse(head[1]) : 0);

    private sealed record Node(string Id, string[] Depedencies, float Weight) : IDependencyNode;
}
