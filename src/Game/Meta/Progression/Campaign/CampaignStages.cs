using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Campaign;

/// <summary>The heroes that a stage names, as the menus know them.</summary>
public static class CampaignStages
{
    private static IHeroModule Heroes => GameEngine.Module<IHeroModule>();

    public static HeroId Enemy(this CampaignStageDto stage) => HeroOf(stage.heroDefinition);

    /// <summary>The term of the enemy's own name, who need not be the hero that he plays.</summary>
    public static string EnemyName(this CampaignStageDto stage)
    {
        var opponents = GameEngine.Module<ICampaignModule>().GetChapterDefinition(stage.ChapterNumber).Opponents;
        return opponents[(stage.StageNumber - 1) % opponents.Count];
    }

    /// <summary>Invalid when the stage gives no hero, or one that the player has already.</summary>
    public static HeroId HeroToWin(this CampaignStageDto stage) =>
        HeroOf(stage.unlockHeroDefinition) is { IsValid: true } hero && !Heroes.IsOwned(hero) ? hero : HeroId.Invalid;

    private static HeroId HeroOf(string? definition) =>
        string.IsNullOrEmpty(definition) ? HeroId.Invalid : Heroes.EntityDefinitionToHeroId(new EntityDefinitionId(definition));
}
