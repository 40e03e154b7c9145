/*
 * Checks from which atlas, and from which copy of it, a sprite is drawn. Both tests build a
 * DrawingFixture on the device's thread and judge the result by pixels or by the width of the
 * atlas in use. The temporary folder plays the part of added content: Write fills it, a
 * FolderSource hands it to the platform, and Dispose deletes it after the test.
 */
using Fennow.Engine.Assets;
using Fennow.Engine.UI;
using Fennow.Engine.UI.Sprites;
using Microsoft.Xna.Framework;

namespace Fennow.Desktop.Tests;

[Collection(GraphicsFixture.Name)]
public sealed class AtlasReaderTests(GraphicsFixture graphics) : IDisposable
{
    private readonly DirectoryInfo content = Directory.CreateTempSubdirectory("fennow-test-");

    public void Dispose() => content.Delete(recursive: true);

    [Fact]
    public void A_sprite_that_only_the_content_has_is_drawn_beside_those_of_the_program() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        var table = new SpriteTable();
        // The table in the folder names both sprites, but only the pixels of "season" are written
        // there.
        table.Add(drawing.Platform.Sprites.Sprites["white"]);
        table.Add(new Sprite("new", "season", 0, 0, 32, 32));
        // RGBA bytes of one opaque green pixel, repeated for 32 by 32; this equals Color.Lime.
        var green = Enumerable.Repeat<byte[]>([0, 255, 0, 255], 32 * 32).SelectMany(pixel => pixel).ToArray();
        Write($"{SpriteTableFile.Folder}/{SpriteTableFile.Name}", file => SpriteTableFile.Write(table, file));
        Write(AtlasPixels.PathOf("season"), AtlasPixels.Of(32, 32, green).Write);

        drawing.Platform.Assets.Add(new FolderSource(content.FullName));
        drawing.Show("""<Image sprite="new" size="200 200"/><Image sprite="white" size="200 200" offset="300 0"/>""");

        Assert.Equal([Color.Lime, Color.White], [drawing.At(0, 0), drawing.At(300, 0)]);
        Assert.Empty(drawing.Errors);
    });

    [Fact]
    public void A_large_frame_takes_the_largest_copy_of_an_atlas_only_for_what_is_drawn_so_large() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        drawing.Platform.Screen.Resize(1920, 1080);
        var sprite = drawing.Platform.Sprites.Sprites["chests/Common"];
        var chest = drawing.Show("<Image sprite=\"chests/Common\" size=\"240 240\"/>").GetInChildren<Image>()!;
        // Measured before the chest grows, as the later draw changes what Width returns.
        var small = Width();

        chest.Area.SizeDelta *= 3;
        drawing.Draw();

        Assert.Equal(2 * small, Width());

        // Infinity sets no limit to the texels asked for, so growth shows only once a larger copy
        // has been drawn with.
        int Width() => drawing.Renderer.Textures.AtlasOf(sprite, texels: float.PositiveInfinity).Width;
    });

    private void Write(string path, Action<Stream> write)
    {
        var file = new FileInfo(Path.Combine(content.FullName, path));
        file.Directory!.Create();
        using var stream = file.Create();
        write(stream);
    }
}
