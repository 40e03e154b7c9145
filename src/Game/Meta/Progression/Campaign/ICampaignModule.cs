using System.Collections;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Campaign;

/// <summary>
/// The player's way through the campaign, and what a battle has won until the map shows it. A fetch that fails changes
/// nothing and is recorded as the module's error.
/// </summary>
public interface ICampaignModule : IBaseModule
{
    /// <summary>Kept over a restart.</summary>
    bool HasSeenIntro { get; set; }

    /// <summary>Kept over a restart.</summary>
    bool HasSeenEnding { get; set; }

    /// <summary>The last chapter whose story was told on arriving there. Kept over a restart.</summary>
    int LastChapterTold { get; set; }

    /// <summary>The stage that is being looked at or played; null before the first fetch.</summary>
    CampaignStageDto? CurrentCampaignStage { get; set; }

    /// <summary>The furthest stage that the player may play; null before the first fetch, and after a battle until the next one.</summary>
    CampaignStageDto? PlayerCampaignStage { get; }

    /// <summary>Of the chapter that was fetched last.</summary>
    CampaignChapterStagesDto? CampaignChapterStages { get; }

    /// <summary>The chapters that can be played. One more definition follows them, for the ending.</summary>
    int MaxNumberOfChapters { get; }

    /// <summary>Whether the last stage has been won. It stays the player's stage, and gives a chest once a day.</summary>
    bool IsFinished { get; }

    /// <summary>A hero that was won and has not been presented yet. Kept over a restart.</summary>
    HeroId PendingHeroUnlock { get; set; }

    /// <summary>A chest that was won and has not been opened yet. After a restart the services open it themselves.</summary>
    GameChestStatusDto? PendingChestReward { get; set; }

    /// <summary>The result of a campaign's battle has come, perhaps long after the battle was left.</summary>
    UEventHandler ResultReceive { get; }

    /// <param name="chapterNumber">From 1; a number beyond either end gives the definition at that end.</param>
    ChapterDefinition GetChapterDefinition(int chapterNumber);

    /// <summary>From now on the result of this battle is expected, and no longer that of the one before.</summary>
    /// <param name="stage">Null for a battle outside the campaign.</param>
    void BeginBattle(string room, CampaignStageDto? stage);

    /// <summary>Keeps the hero and the chest of the expected result for the map. It may come late or twice.</summary>
    void ReceiveResult(EndOfGamePlayerUpdate result);

    /// <summary>Asks for the result that is still expected, because the player has left the battle without it.</summary>
    IEnumerator GetMissedResultRoutine();

    /// <summary>Fetches the player's stage, and makes it the current one.</summary>
    IEnumerator GetCurrentCampaignStageRoutine();

    IEnumerator GetCampaignChapterStagesRoutine(int chapter);
}
