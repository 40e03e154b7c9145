using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.MatchUp;

/// <summary>A player before and after the match: name, clan, the hero's portrait and its two abilities.</summary>
public sealed class MatchUpScreenPlayer : Component
{
    public required Text PlayerTxt { get; set; }

    public required Text ClanTxt { get; set; }

    public required TextureItem HeroImage { get; set; }

    public required HeroAbilitySlot ActiveAbility { get; set; }

    public required HeroAbilitySlot PassiveAbility { get; set; }

    public void SetupPlayerData(IPlayerInfo player, TextureId heroSprite)
    {
        PlayerTxt.Value = player.Name;
        ClanTxt.Compose(texts => player.ClanName.Length > 0 ? player.ClanName : texts["Screens/HudScreen/txtNoClan"]);
        HeroImage.UpdateTextureIfValid(heroSprite);

        var definitions = GameEngine.Module<IDatabasesModule>().Abilities;
        var abilities = player.Abilities.Select(number => definitions[IdMapping.GetHeroAbility(player.HeroDefinitionId, number)].Ability).ToList();
        Show(ActiveAbility, abilities.Find(static ability => ability.ActivationType == ESpellActivationType.Active));
        Show(PassiveAbility, abilities.Find(static ability => ability.ActivationType == ESpellActivationType.Passive));
    }

    private static void Show(HeroAbilitySlot slot, AbilityDefinition? ability)
    {
        slot.Object.SetActive(ability is not null);
        if (ability is not null)
        {
            slot.Show(ability);
        }
    }
}
