using System.Globalization;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Chests;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Matches;

/// <summary>The stages of the campaign, and how players come forward in them.</summary>
public sealed class Campaign(GameRules rules, ServerClock clock, ChestContents chests)
{
    /// <summary>Tells the client that the chest stands in no slot.</summary>
    private const int WithoutSlot = -1;

    private readonly CatalogueStage[] stages = rules.Catalogue.Content.campaignStages;

    public CampaignStageDto Current(Player player)
    {
        var stage = Describe(stages[IndexOf(player.Matches.CampaignStage)]);
        stage.hasFinishedCampaign = player.Matches.HasFinishedCampaign;
        stage.hasGivenChestToday = HasGivenChestToday(player);
        return stage;
    }

    public CampaignChapterStagesDto Chapter(long? number) => new()
    {
        chapterNumber = (int)(number ?? 0),
        stages = [.. stages.Where(stage => ChapterOf(stage) == number).Select(Describe)],
    };

    /// <summary>Whether winning the stage now would be the first time.</summary>
    public bool IsNew(Player player, int stage) => stage == player.Matches.CampaignStage && !player.Matches.HasFinishedCampaign;

    /// <returns>The chest that the stage gives, if it gives one.</returns>
    public GameChestStatusDto? Win(Player player, int stage)
    {
        var matches = player.Matches;
        var isLast = stage == stages[^1].stage;
        if (!IsNew(player, stage) && !(isLast && matches.HasFinishedCampaign && !HasGivenChestToday(player)))
        {
            return null;
        }

        if (isLast)
        {
            matches.LastStageChestDay = clock.Today;
            matches.HasFinishedCampaign = true;
        }
        else
        {
            matches.CampaignStage = stages[IndexOf(stage) + 1].stage;
        }

        OpenForgottenChest(player);
        return player.Chests.CampaignChest = new GameChestStatusDto
        {
            subtype = ChestOf(stage),
            tier = matches.Tier,
            chestIndex = WithoutSlot,
        };
    }

    /// <summary>The hero that winning the stage brings.</summary>
    public CatalogueHero? HeroOf(int stage) =>
        rules.Settings.campaign.heroes.TryGetValue(stage.ToString(CultureInfo.InvariantCulture), out var hero) ? rules.Catalogue.Hero(hero) : null;

    /// <summary>A chest that nobody opened before the next one, or before the game was left, is not lost.</summary>
    public void OpenForgottenChest(Player player)
    {
        if (player.Chests.CampaignChest is { } chest)
        {
            chests.Give(player, EChestType.CAMPAIGN, chest.Subtype, chest.tier);
            player.Chests.CampaignChest = null;
        }
    }

    private static int ChapterOf(CatalogueStage stage) => stage.stage / 1000;

    private bool HasGivenChestToday(Player player) => player.Matches is { HasFinishedCampaign: true } matches && matches.LastStageChestDay == clock.Today;

    private int IndexOf(int stage) => Array.FindIndex(stages, known => known.stage == stage);

    private string ChestOf(int stage)
    {
        var kinds = rules.Settings.campaign.chests;
        return kinds[(stage % 1000 - 1) % kinds.Length];
    }

    private CampaignStageDto Describe(CatalogueStage stage) => new()
    {
        stageId = stage.stage,
        heroDefinition = rules.Catalogue.Hero(stage.opponent.hero)!.name,
        chestReward = ChestOf(stage.stage),
        unlockHeroDefinition = HeroOf(stage.stage)?.name ?? "",
    };
}
