/*
 * Shows what the controller hands to SetGuildInfo, plays a fanfare on reveal and passes the
 * button's click on as an event, leaving it to the subscriber to close the prompt.
 */
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Clans.Joining;

/// <summary>The banner and the name of the player's new clan.</summary>
public sealed class ClanJoinedPromptView : ScreenView
{
    private static readonly SoundId fanfare = new("SFX_Sequence_JoinClan");

    public event Action? EnterClicked;

    public required Text GuildNameText { get; set; }

    public required TextureItem GuildIcon { get; set; }

    public void SetGuildInfo(string name, TextureId banner)
    {
        GuildNameText.Value = name;
        // The name is set first and does not depend on the banner's texture.
        GuildIcon.UpdateTextureIfValid(banner);
    }

    public void OnEnter() => EnterClicked?.Invoke();

    public override void OnReveal() => InterfaceSounds.Play(fanfare);
}
