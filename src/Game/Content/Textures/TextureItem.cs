using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Content.Textures;

/// <summary>Lets the image on its object show the sprite of an id; until that is there, the image is hidden.</summary>
public sealed class TextureItem : Component, IDisposable
{
    private Image? texture;
    private IAssetRequest<Sprite>? spriteRequest;
    private FrameTask? routine;

    /// <summary>What to show from the beginning.</summary>
    [SpriteName]
    public TextureId TextureId { get; set; } = TextureId.Invalid;

    public void UpdateTexture(TextureId textureId)
    {
        Dispose();
        if (textureId == TextureId.Invalid)
        {
            Show(null);
            return;
        }

        spriteRequest = GameEngine.Module<ITextureModule>().GetTexture(textureId);
        routine = GameEngine.CoroutineRunner(Load(spriteRequest));
    }

    /// <summary>Keeps what it shows when there is no such sprite.</summary>
    public void UpdateTextureIfValid(TextureId textureId)
    {
        if (textureId.IsValid)
        {
            UpdateTexture(textureId);
        }
    }

    public void SetTextureColor(Color color) => texture?.Color = color;

    public void Dispose()
    {
        if (routine is not null)
        {
            Platform.Tasks.Stop(routine);
            routine = null;
        }

        spriteRequest?.Unload();
        spriteRequest = null;
    }

    protected override void OnCreated()
    {
        texture = Get<Image>();

        // A screen may have asked for a sprite while this object was still inactive.
        Show(spriteRequest?.Asset);
        if (spriteRequest is null && TextureId != TextureId.Invalid)
        {
            UpdateTexture(TextureId);
        }
    }

    protected override void OnEnabled()
    {
        if (texture is { Sprite.Length: > 0 })
        {
            texture.IsEnabled = true;
        }
    }

    protected override void OnDestroyed() => Dispose();

    private IEnumerator Load(IAssetRequest<Sprite> request)
    {
        yield return request;
        Show(request.Asset);
    }

    private void Show(Sprite? sprite)
    {
        if (texture is not null)
        {
            texture.Sprite = sprite?.Name ?? "";
            texture.IsEnabled = sprite is not null;
        }
    }
}
