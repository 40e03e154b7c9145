/*
 * Checks how a tile path names its end and takes on a continuation: Merge joins a path that begins
 * on the last tile of the first, and otherwise hands back one of the two.
 */
using Fennow.Protocol.Match;

namespace Fennow.Protocol.Tests.Match;

public class TilePathTests
{
    private static readonly TilePath walk = new([3, 4, 5]);
    private static readonly TilePath stopped = new([3, 4, 5], 1);

    [Fact]
    public void A_move_ends_at_its_last_tile_or_where_it_was_stopped()
    {
        Assert.Equal(5, walk.End);
        Assert.Equal(4, stopped.End);
        Assert.Throws<IndexOutOfRangeException>(() => TilePath.Empty.End);
    }

    [Fact]
    public void A_path_is_continued_only_from_its_last_tile()
    {
        Assert.Equal([3, 4, 5, 6], walk.Merge(new([5, 6])).Tiles);
        Assert.Same(walk, walk.Merge(new([6, 7])));
        Assert.Same(walk, walk.Merge(TilePath.Empty));
        Assert.Same(walk, TilePath.Empty.Merge(walk));
    }

    [Fact]
    public void The_first_interruption_counts()
    {
        // Index 1 of the second path is tile 6, which stands at 3 in the joined 3, 4, 5, 6, 7.
        Assert.Equal(3, walk.Merge(new([5, 6, 7], 1)).InterruptedAt);
        Assert.Equal(1, stopped.Merge(new([5, 6, 7], 1)).InterruptedAt);
    }
}
