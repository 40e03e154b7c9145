/*
 * Keeps the player's way through the campaign and carries a battle's winnings over to the map.
 * BeginBattle notes the room and the hero at stake; ReceiveResult, called directly or by way of
 * GetMissedResultRoutine, uses up that note, stores the winnings and raises ResultReceive. Stages
 * come from the services by the fetch routines and live in memory only, as does a won chest. Flags
 * and the won hero go through Save to the global save. Initialize_Internal must have run before
 * chapters or saved values are read.
 */
using System.Collections;
using Fennow.Game.Backend;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Core.Texts;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Json;

namespace Fennow.Game.Meta.Progression.Campaign;

/// <inheritdoc cref="ICampaignModule"/>
public sealed class CampaignModule : BackendModule, ICampaignModule
{
    public const string SaveKey = nameof(ICampaignModule);

    /// <summary>
    /// Empty until the config is loaded. GetChapterDefinition throws until then, because Math.Clamp
    /// refuses a maximum of 0 below its minimum of 1.
    /// </summary>
    private IReadOnlyList<ChapterDefinition> chapters = [];
    private CampaignSaveData saveData = new();

    /// <summary>The battle whose result has not come, and the hero that it can win.</summary>
    private (string Room, HeroId Hero)? expected;

    public CampaignModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath) => AddDepedency<ISaveModule>();

    public override string Id => nameof(ICampaignModule);

    public override long InitTimeout => -1;

    public bool HasSeenIntro
    {
        get => saveData.hasSeenIntro;
        set => Save(saveData with { hasSeenIntro = value });
    }

    public bool HasSeenEnding
    {
        get => saveData.hasSeenEnding;
        set => Save(saveData with { hasSeenEnding = value });
    }

    public int LastChapterTold
    {
        get => saveData.lastChapterTold;
        set => Save(saveData with { lastChapterTold = value });
    }

    public CampaignStageDto? CurrentCampaignStage { get; set; }

    public CampaignStageDto? PlayerCampaignStage { get; private set; }

    public CampaignChapterStagesDto? CampaignChapterStages { get; private set; }

    /// <summary>
    /// The last definition tells the ending and is not counted: 11 definitions make 10 chapters.
    /// </summary>
    public int MaxNumberOfChapters => chapters.Count - 1;

    public bool IsFinished => PlayerCampaignStage is { hasFinishedCampaign: true };

    public HeroId PendingHeroUnlock
    {
        get => saveData.pendingHeroUnlock is { Length: > 0 } name ? new HeroId(name) : HeroId.Invalid;
        // Saved as a plain name, with "" for no hero; the getter turns both "" and null back into
        // Invalid.
        set => Save(saveData with { pendingHeroUnlock = value == HeroId.Invalid ? "" : value.Name });
    }

    public GameChestStatusDto? PendingChestReward { get; set; }

    public UEventHandler ResultReceive { get; } = new();

    private static ISaveHandle Files => GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();

    /// <summary>
    /// With 11 definitions, chapter 0 gives index 0 and chapter 12 gives index 10, the ending.
    /// </summary>
    public ChapterDefinition GetChapterDefinition(int chapterNumber) => chapters[Math.Clamp(chapterNumber, 1, chapters.Count) - 1];

    public void BeginBattle(string room, CampaignStageDto? stage)
    {
        // A battle outside the campaign also drops the stage if a result was still awaited, since
        // that result will no longer clear it.
        if (stage is not null || expected is not null)
        {
            PlayerCampaignStage = null;
        }

        // The hero now, because a late result may come after the inventory that holds it.
        expected = stage is null ? null : (room, stage.HeroToWin());
    }

    public void ReceiveResult(EndOfGamePlayerUpdate result)
    {
        // The expectation is cleared first, so a result that comes twice finds null and changes
        // nothing.
        if (expected is { } battle)
        {
            (expected, PlayerCampaignStage) = (null, null);
            // A result without a chest leaves an earlier, unopened one in place.
            PendingChestReward = result.chestGained ?? PendingChestReward;
            if (result.winner && battle.Hero.IsValid)
            {
                PendingHeroUnlock = battle.Hero;
            }

            // Raised last, and after a defeat too, so that listeners already find the hero and the
            // chest.
            ResultReceive.RaiseSafely();
        }
    }

    public IEnumerator GetMissedResultRoutine()
    {
        if (expected is { } battle)
        {
            yield return Load(WebServiceURL.GetLastEndOfGame.Fill(battle.Room), answer =>
            {
                // Without a result in the answer the battle stays expected, and can be asked for
                // again.
                if (answer.endOfGamePlayerUpdate is { } result)
                {
                    ReceiveResult(result);
                }
            });
        }
    }

    public IEnumerator GetCurrentCampaignStageRoutine() =>
        Load(WebServiceURL.GetCurrentCampaignStage, stage =>
        {
            GameEngine.Platform.Log.Info($"{"GetCurrentCampaignStage() request.RawResponse:\n".Cyan()}{JSonConverter.ToJSon(stage)}");
            CurrentCampaignStage = PlayerCampaignStage = stage;
        });

    public IEnumerator GetCampaignChapterStagesRoutine(int chapter) =>
        Load(WebServiceURL.GetCampaignChapterStages.Fill(chapter), stages =>
        {
            GameEngine.Platform.Log.Info($"{"GetCampaignChapterStages() request.RawResponse:\n".Cyan()}{JSonConverter.ToJSon(stages)}");
            CampaignChapterStages = stages;
        });

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<CampaignModuleConfig>(config => chapters = config.ChapterDefinitions);
        saveData = Files.FileExists(SaveKey) ? Files.LoadTextFile<CampaignSaveData>(SaveKey) : new CampaignSaveData();
    }

    /// <summary>
    /// The field is assigned before the file is written, so the new values hold in memory even if
    /// writing throws.
    /// </summary>
    private void Save(CampaignSaveData changed) => Files.SaveTextFile(SaveKey, saveData = changed);

    private sealed record CampaignSaveData
    {
        public bool hasSeenIntro;
        public bool hasSeenEnding;
        public int lastChapterTold;
        public string? pendingHeroUnlock = "";
    }
}
