using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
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
        // The characters of the story know no clans.
        var isCharacter = GamePlayEngine.Battle.Type != EBattleType.Default && player.PlayerId != GamePlayEngine.Module<IPlayerModule>().LocalPlayerId;
        PlayerTxt.Value = player.Name;
        ClanTxt.Compose(texts => player.ClanName.Length > 0 || isCharacter ? player.ClanName : texts["Screens/HudScreen/txtNoClan"]);
        HeroImage.UpdateTextureIfValid(heroSprite);
    }
}
