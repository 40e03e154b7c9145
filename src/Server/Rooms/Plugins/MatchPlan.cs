using System.Globalization;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>All in which the four plugins differ, worked out for the player who opens the room.</summary>
/// <param name="Plugin">One of <see cref="PluginName"/>, with the stage behind it for the campaign.</param>
/// <param name="BotHero">With its own loadout. Nothing leaves the bot to the stage, or else to <see cref="Opponents"/>.</param>
internal sealed record MatchPlan(string Plugin, string Map, int? BotHero, int BotLevel, int BotCardLevel)
{
    private const int TutorialHero = 1;
    private const int TutorialBotHero = 2;
    private const int FirstTrainingStep = 6;

    private static readonly IReadOnlyList<int> trainingBotHeroes = [2, 3, 4];

    internal static int TrainingCount => trainingBotHeroes.Count;

    /// <summary>With its own loadout at level 1, in the place of what the player has chosen.</summary>
    public int? HumanHero { get; init; }

    /// <summary>Of the campaign; it also says who the bot is, how it is dressed and how well it plays.</summary>
    public CatalogueStage? CampaignStage { get; init; }

    /// <summary>Change what a side takes along, for measuring.</summary>
    public Action<PlayerStaticInfo>? HumanLoadout { get; init; }

    public Action<PlayerStaticInfo>? BotLoadout { get; init; }

    /// <summary>Whether the player who opens the room begins; nothing leaves it to chance.</summary>
    public bool? HumanBegins { get; init; } = true;

    /// <summary>Of all that the room leaves to chance; nothing draws one.</summary>
    public int? Seed { get; init; }

    /// <summary>Takes a second player.</summary>
    public bool IsRanked => Plugin == PluginName.StandardMatch;

    /// <summary>Follows a script: a fixed loadout, no shuffling, no clock, no night, full mana.</summary>
    public bool IsTutorial => Plugin == PluginName.FtueMatch;

    /// <summary>Lessons come before the first turn, and take as long as they take.</summary>
    public bool HasLessons => IsTutorial || Plugin == PluginName.TrainingMatch;

    /// <returns>Nothing when the plugin is unknown, or not for this player.</returns>
    public static MatchPlan? For(string? plugin, GameRules rules, Player player)
    {
        var training = player.Onboarding.Step - FirstTrainingStep;
        return plugin switch
        {
            PluginName.StandardMatch => Ranked(rules, player),
            PluginName.FtueMatch when training < 0 => new MatchPlan(plugin, rules.Settings.match.tutorialMap, TutorialBotHero, 1, 1) { HumanHero = TutorialHero },
            PluginName.TrainingMatch when training >= 0 && training < trainingBotHeroes.Count =>
                new MatchPlan(plugin, rules.Settings.match.trainingMaps[training], trainingBotHeroes[training], 1, 1),
            _ => Stage(plugin, rules, player),
        };
    }

    public static MatchPlan Ranked(GameRules rules, Player player) =>
        new(PluginName.StandardMatch, MapOfTier(rules, player), null, player.Level, rules.Settings.match.botCardLevels[player.Matches.Tier - 1]) { HumanBegins = null };

    private static MatchPlan? Stage(string? plugin, GameRules rules, Player player) => rules.Catalogue.Content.campaignStages
        .Where(stage => stage.stage <= player.Matches.CampaignStage)
        .Select(Of)
        .FirstOrDefault(plan => plan.Plugin == plugin);

    private static MatchPlan Of(CatalogueStage stage)
    {
        var plugin = string.Create(CultureInfo.InvariantCulture, $"{PluginName.CampaignMatch}_{stage.stage}");
        return new MatchPlan(plugin, stage.map, null, stage.level, stage.level) { CampaignStage = stage };
    }

    private static string MapOfTier(GameRules rules, Player player) =>
        rules.Catalogue.Content.tiers.First(tier => tier.tier == player.Matches.Tier).map;
}
