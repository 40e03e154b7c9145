/*
 * Fills one entry of the emote menu from its definition: the object's name, the picture and the
 * caption as a term.
 */
using Fennow.Game.Content.Textures;
using Fennow.Game.Match.Flow.Emotes;
using Fennow.Game.UI.Framework.Buttons;

namespace Fennow.Game.UI.Match.Hud.Emotes;

/// <summary>One emote in the menu.</summary>
public sealed class EmoteIcon : UButton
{
    public required TextureItem Picture { get; set; }

    public void Show(EmoteDefinition emote)
    {
        Object.Name = emote.Id.Name;
        Picture.UpdateTexture(emote.Texture);
        Term = emote.Caption;
    }
}
