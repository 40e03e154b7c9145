using Fennow.Engine.UI.Sprites;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Content.Textures;

/// <summary>Gives the sprites that are chosen while the game runs. Screens use it through <see cref="TextureItem"/>.</summary>
public interface ITextureModule
{
    /// <summary>The caller gives the request back. An id that the content does not know is a fault.</summary>
    IAssetRequest<Sprite> GetTexture(TextureId textureId);
}
