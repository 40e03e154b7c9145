/*
 * Reads the built portrait atlases and lists the cutouts whose picture runs into the left, right
 * or lower edge of its sprite. The sprites are grouped by atlas, so that each atlas is read once.
 */
using Fennow.ContentBuilder.Atlases;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.Core;

namespace Fennow.ContentBuilder.Tests.Painting;

public sealed class PortraitPainterTests
{
    [Fact]
    public void No_figure_without_a_ground_is_cut_off_at_a_side_nor_its_shadow_below()
    {
        using var table = File.OpenRead(Path.Combine(Installation.BuiltContent, AtlasStep.TableOf("portraits")));
        var cutouts = SpriteTableFile.Read(table).Sprites.Values.Where(static sprite => sprite.Name.StartsWith("cutouts/", StringComparison.Ordinal)).ToList();

        // Without this, a renamed folder would leave nothing to look at and the test would pass.
        Assert.NotEmpty(cutouts);
        Assert.Empty(cutouts.GroupBy(static sprite => sprite.Atlas).SelectMany(CutOff));

        static IEnumerable<string> CutOff(IGrouping<string, Sprite> atlas)
        {
            using var file = File.OpenRead(Path.Combine(Installation.BuiltContent, AtlasPixels.PathOf(atlas.Key)));
            var pixels = AtlasPixels.Read(file);
            return [.. atlas.Where(IsCutOff).Select(static sprite => sprite.Name)];

            bool IsCutOff(Sprite sprite)
            {
                // The last column and row still inside: X 10 and Width 4 give 13.
                var (right, bottom) = (sprite.X + sprite.Width - 1, sprite.Y + sprite.Height - 1);
                // Alpha up to 8 of 255 passes as a faint trace. The upper edge is not looked at,
                // apart from its two corners.
                return Enumerable.Range(sprite.X, sprite.Width).Any(x => AlphaAt(x, bottom) > 8)
                    || Enumerable.Range(sprite.Y, sprite.Height).Any(y => AlphaAt(sprite.X, y) > 8 || AlphaAt(right, y) > 8);
            }

            // A pixel takes four bytes with alpha last.
            byte AlphaAt(int x, int y) => pixels.Levels[0][(((y * pixels.Width) + x) * 4) + 3];
        }
    }
}
