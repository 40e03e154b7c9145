/*
 * Shows what CampaignStageInfoPromptController hands it: the stage's number, the enemy, and either
 * a hero or a chest as the reward. Hero ids are looked up in the hero module here, while the
 * chest's data and caption arrive ready. Clicks only raise events, so the view starts nothing
 * itself.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Campaign.Prompts;

/// <summary>A stage's number, its enemy and its reward.</summary>
public sealed class CampaignStageInfoPromptView : ScreenView
{
    public event Action? OnClose;

    public event Action? OnRewardInfo;

    public event Action? OnBattle;

    public required Text TitleTxt { get; set; }

    public required TextureItem HeroTextureItem { get; set; }

    public required SceneObject HeroNameContainer { get; set; }

    public required Text RoleText { get; set; }

    public required SceneObject RewardSection { get; set; }

    public required Text RewardCaptionText { get; set; }

    public required Text RewardNameText { get; set; }

    public required TextureItem ChestRewardSupportTextureItem { get; set; }

    public required TextureItem ChestRewardTextureItem { get; set; }

    public required TextureItem HeroRewardTextureItem { get; set; }

    private static IHeroModule HeroModule => GameEngine.Module<IHeroModule>();

    /// <summary>
    /// The flag is turned round: true hides. It touches only the section, not its content, so the
    /// controller may call it before the reward is filled in.
    /// </summary>
    public void HideRewardSection(bool state) => RewardSection.SetActive(!state);

    public void ShowStage(int stage) => TitleTxt.SetTerm("Screens/Campaign/stage", ("number", stage));

    /// <param name="name">The term of what the enemy calls himself: it stands below the hero that he plays.</param>
    public void ShowEnemy(HeroId heroId, string name)
    {
        var hero = HeroModule.Heroes[heroId].HeroDefinition;
        HeroTextureItem.UpdateTexture(hero.PortraitHighRes);
        // An enemy who goes by the hero's own name would have it shown twice, since the name
        // container below carries it already; the archetype takes the line instead. Under any
        // other name, that name stands here.
        RoleText.Term = name == hero.HeroName ? hero.HeroArchetype : name;
        HeroModule.HeroNameFactory(heroId, HeroNameContainer, HeroNameAlignment.MiddleCenter);
    }

    public void ShowChestReward(ChestData chest, string caption)
    {
        RewardCaptionText.Term = caption;
        RewardNameText.Term = chest.ChestName;
        ChestRewardSupportTextureItem.UpdateTexture(chest.PopupTexture);
        ChestRewardTextureItem.UpdateTexture(chest.OpeningClosedTextureId);
    }

    /// <summary>
    /// Leaves the caption and both chest pictures as they were. The controller calls either this or
    /// ShowChestReward when the prompt opens, so neither clears what the other sets.
    /// </summary>
    public void ShowHeroReward(HeroId heroId)
    {
        var hero = HeroModule.Heroes[heroId].HeroDefinition;
        RewardNameText.Term = hero.HeroName;
        HeroRewardTextureItem.UpdateTexture(hero.PortraitCampaignReward);
    }

    public void OnCloseClick() => OnClose?.Invoke();

    public void OnRewardInfoClick() => OnRewardInfo?.Invoke();

    public void OnBattleClick() => OnBattle?.Invoke();
}
