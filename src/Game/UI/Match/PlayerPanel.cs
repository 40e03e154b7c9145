using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match;

/// <summary>Who plays: name, clan and the hero's portrait, as all screens of a match show them.</summary>
public abstract class PlayerPanel : Component
{
    public required Text PlayerTxt { get; set; }

    public required Text ClanTxt { get; set; }

    public required TextureItem HeroImage { get; set; }

    public virtual void SetupPlayerData(IPlayerInfo player, TextureId heroSprite)
    {
        PlayerTxt.Value = player.Name;
        ClanTxt.Compose(texts => player.ClanName.Length > 0 ? player.ClanName : texts["Screens/HudScreen/txtNoClan"]);
        HeroImage.UpdateTextureIfValid(heroSprite);
    }
}
