/*
 * Writes a sprite table to memory and reads it back, comparing sprites and numbers; the number 42
 * leads to its sprite only through a second name, so the names must survive too.
 */
using Fennow.Engine.UI.Sprites;

namespace Fennow.Engine.Tests.UI.Sprites;

public class SpriteTableFileTests
{
    [Fact]
    public void A_table_is_read_as_it_was_written()
    {
        var table = new SpriteTable();
        table.Add(new Sprite("crown-coin@gold", "icons-1", 4, 8, 128, 130) { Scale = 2, Margin = 1.5f, Cut = 6 });
        table.AddName("currencies/SoftCurrency", "crown-coin@gold");
        table.AddNumber(42, "currencies/SoftCurrency");

        var file = new MemoryStream();
        SpriteTableFile.Write(table, file);
        // Writing leaves the stream at its end, where nothing could be read.
        file.Position = 0;
        var read = SpriteTableFile.Read(file);

        Assert.Equal(table.Sprites, read.Sprites);
        Assert.Equal(table.Numbered, read.Numbered);
        Assert.False(read.TryFind("crown-coin", out _));
    }
}
