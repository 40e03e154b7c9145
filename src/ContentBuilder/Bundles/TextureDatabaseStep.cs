/*
 * Reads the joined sprite table and writes a texture database from it, in which each key of the
 * table's sprites serves both as the id and as the asset's path in the bundle. The table is the
 * step's only source, so it must be written before this step is run.
 */
using Fennow.ContentBuilder.Building;
using Fennow.Engine.Assets;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.Content;
using Fennow.Game.Content.Textures;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Bundles;

/// <summary>Makes every name of the sprite table a texture id, so that a new sprite needs no second entry.</summary>
internal static class TextureDatabaseStep
{
    public const string Bundle = SpriteTableFile.Folder;

    public static BuildStep Create(string output)
    {
        var table = Path.Combine(output, SpriteTableFile.Name);
        return new BuildStep("textures", [table], written =>
        {
            using var file = File.OpenRead(table);
            var entries = SpriteTableFile.Read(file).Sprites.Keys.Select(name => new TextureEntry(new TextureId(name), new AssetPath(name, Bundle)));
            File.WriteAllText(written.File($"{Bundle}/{nameof(TextureDatabase)}.json"), new AssetReader().Write(new TextureDatabase([.. entries])));
        })
        {
            Code = "Bundles",
        };
    }
}
