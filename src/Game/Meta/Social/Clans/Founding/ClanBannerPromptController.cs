/*
 * Adds a button for each configured banner; the base class passes the picked definition to the
 * opener's callback and closes the prompt.
 */
using System.Collections;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Social.Clans.Founding;

/// <summary>Who hears of the banner that was picked.</summary>
public sealed record ClanBannerPromptControllerInfo(Action<GuildBannerDefinition> Callback) : IScreenControllerInfo;

/// <summary>Offers every banner.</summary>
public sealed class ClanBannerPromptController : ClanPickerController
{
    protected override IEnumerator Initialize_Internal()
    {
        foreach (var banner in Config.BannersDefinition)
        {
            // A button without a texture among its children still works, only without a picture.
            Offer(banner, Info<ClanBannerPromptControllerInfo>().Callback).Object.GetInChildren<TextureItem>()?.UpdateTextureIfValid(banner.Icon);
        }

        yield break;
    }
}
