using Fennow.Engine.Assets;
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
        table.Add(drawing.Platform.Sprites.Sprites["white"]);
        table.Add(new Sprite("new", "season", 0, 0, 32, 32));
        var green = Enumerable.Repeat<byte[]>([0, 255, 0, 255], 32 * 32).SelectMany(pixel => pixel).ToArray();
        Write($"{SpriteTableFile.Folder}/{SpriteTableFile.Name}", file => SpriteTableFile.Write(table, file));
        Write(AtlasPixels.PathOf("season"), AtlasPixels.Of(32, 32, green).Write);

        drawing.Platform.Assets.Add(new FolderSource(content.FullName));
        drawing.Show("""<Image sprite="new" size="200 200"/><Image sprite="white" size="200 200" offset="300 0"/>""");

        Assert.Equal([Color.Lime, Color.White], [drawing.At(0, 0), drawing.At(300, 0)]);
        Assert.Empty(drawing.Errors);
    });

    private void Write(string path, Action<Stream> write)
    {
        var file = new FileInfo(Path.Combine(content.FullName, path));
        file.Directory!.Create();
        using var stream = file.Create();
        write(stream);
    }
}
