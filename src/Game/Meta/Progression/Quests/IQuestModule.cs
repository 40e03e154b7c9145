using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Quests;

/// <summary>The daily quests as the services last said. They count the progress, and hand out a new quest each day.</summary>
public interface IQuestModule : IBaseModule
{
    UEventHandler QuestUpdated { get; }

    QuestModuleConfig Config { get; }

    /// <summary>The catalogue: every kind of quest.</summary>
    IReadOnlyList<DailyQuestDto> AllQuests { get; }

    /// <summary>Their times count from the last fetch: see <see cref="GetElapsedTime"/>.</summary>
    IReadOnlyList<ActiveQuestDto> ActiveQuests { get; }

    /// <summary>Fetches the player's quests anew. A failure is recorded in <see cref="IBaseModule.InitilizationError"/>.</summary>
    FrameTask GetActiveQuest();

    /// <summary>As <see cref="GetActiveQuest"/>, for the catalogue of all quests.</summary>
    FrameTask GetAllQuest();

    /// <summary>The kind of quest that lists this one.</summary>
    DailyQuestDto? GetQuestInfo(long id);

    /// <summary>What the catalogue says of this very quest: goal and reward.</summary>
    DailyQuestReferenceDto? GetQuestReference(long id);

    bool IsReadyToClaim(ActiveQuestDto quest);

    /// <summary>Takes over the progress of those that the player is on, and raises <see cref="QuestUpdated"/> either way.</summary>
    void UpdateQuests(IEnumerable<ActiveQuestDto>? quests);

    /// <summary>Raises <see cref="QuestUpdated"/>.</summary>
    void UpdateQuest();

    /// <summary>The seconds until a quest that is still to come; 1 is the next.</summary>
    long GetNextDailyTime(int nextInQueueNumber);

    /// <summary>The whole seconds since the quests were fetched.</summary>
    long GetElapsedTime();

    /// <summary>The caller credits the reward, through the loot flow.</summary>
    ClaimQuestProcess ClaimQuest(ActiveQuestDto activeQuest);
}
