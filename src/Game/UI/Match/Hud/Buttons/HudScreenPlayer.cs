using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud.Buttons;

/// <summary>One of the two players: the hero's portrait, which can be pressed, and name, clan and mana beside it.</summary>
public sealed class HudScreenPlayer : Component
{
    public required HudButton Portrait { get; set; }

    public required TextureItem HeroImage { get; set; }

    public required Text PlayerTxt { get; set; }

    public required Text ClanTxt { get; set; }

    public required Text ManaNumberTxt { get; set; }

    public void SetupPlayerData(IPlayerInfo player, TextureId heroSprite)
    {
        HeroImage.UpdateTextureIfValid(heroSprite);
        PlayerTxt.Value = player.Name;
        ClanTxt.Compose(texts => player.ClanName.Length > 0 ? player.ClanName : texts["Screens/HudScreen/txtNoClan"]);
    }

    public void UpdateMana(int mana) => ManaNumberTxt.Value = $"{mana}";
}
