/*
 * Turns texture ids into sprite requests by a table that initialization loads in two steps: the
 * config names the database, whose entries then become a dictionary. Before that the table is
 * empty, and GetTexture throws.
 */
using System.Collections;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Content.Textures;

/// <summary>Finds the sprite of an id in the content's texture database.</summary>
public sealed class TextureModule(AssetPath moduleConfigPath) : BaseModule(moduleConfigPath), ITextureModule
{
    private Dictionary<TextureId, AssetPath> textures = [];

    public override string Id => nameof(ITextureModule);

    public override long InitTimeout => -1;

    public IAssetRequest<Sprite> GetTexture(TextureId textureId) => AssetBundleModule.GetAsset<Sprite>(textures[textureId]);

    protected override IEnumerator Initialize_Internal()
    {
        AssetPath? path = null;
        yield return LoadConfig<TextureModuleConfig>(config => path = config.TextureDatabase);
        // The callback above fills the path, so this must follow the first yield. A duplicate id
        // makes ToDictionary throw.
        yield return LoadAsset<TextureDatabase>(path, database => textures = database.Textures.ToDictionary(entry => entry.Id, entry => entry.TexturePath));
    }
}
