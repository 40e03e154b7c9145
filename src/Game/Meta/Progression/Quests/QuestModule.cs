/*
 * Keeps two answers of the services: the catalogue of quest kinds and the player's active quests.
 * Lookups by quest id go through the catalogue, while times are worked out from the active answer
 * and the server clock started with it. KeepActive takes in the active quests and raises
 * QuestUpdated, and UpdateQuests writes newer progress into the quests held without a fetch.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Texts;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Quests;

/// <inheritdoc cref="IQuestModule"/>
public sealed class QuestModule : BackendModule, IQuestModule, IAccountRelativeModule
{
    private GetActiveQuestResponse active = new();
    private ServerTime time;

    public QuestModule(AssetPath configPath)
        : base(configPath) => AddDepedency<IAccountModule>();

    public UEventHandler QuestUpdated { get; } = new();

    public override string Id => nameof(IQuestModule);

    public override long InitTimeout => 30000;

    public QuestModuleConfig Config { get; private set; } = new();

    public IReadOnlyList<DailyQuestDto> AllQuests { get; private set; } = [];

    public IReadOnlyList<ActiveQuestDto> ActiveQuests => active.activesQuests;

    public FrameTask GetActiveQuest() => StartCoroutine(Load(WebServiceURL.GetActiveQuest, KeepActive));

    /// <summary>
    /// Replaces the catalogue without raising QuestUpdated.
    /// </summary>
    public FrameTask GetAllQuest() => StartCoroutine(Load(WebServiceURL.GetAllQuest, answer => AllQuests = answer.quests));

    public FrameTask ReloadAccountData() => GetActiveQuest();

    public DailyQuestDto? GetQuestInfo(long id) => AllQuests.FirstOrDefault(kind => kind.questIdToReferenceId.Any(quest => quest.questId == id));

    /// <summary>
    /// First cannot fail here, since GetQuestInfo returns a kind only if it lists this id.
    /// </summary>
    public DailyQuestReferenceDto? GetQuestReference(long id) => GetQuestInfo(id)?.questIdToReferenceId.First(quest => quest.questId == id);

    /// <summary>
    /// Without a catalogue entry the goal is null, and the comparison is then false: an unknown
    /// quest cannot be claimed.
    /// </summary>
    public bool IsReadyToClaim(ActiveQuestDto quest) => quest.progression >= GetQuestReference(quest.questId)?.goal;

    public void UpdateQuests(IEnumerable<ActiveQuestDto>? quests)
    {
        GameEngine.Platform.Log.Info("UpdateQuests\n".Olive());

        // Not their times, which count from a later moment than that of the last fetch.
        foreach (var quest in quests ?? [])
        {
            ActiveQuests.FirstOrDefault(held => held.questId == quest.questId)?.progression = quest.progression;
        }

        UpdateQuest();
    }

    public void UpdateQuest() => QuestUpdated.Invoke();

    /// <summary>
    /// Counted in whole days from the last quest's creation. If that was at 1000 and it is now
    /// 5000, number 1 gives 1000 + 86400 - 5000 = 82400 seconds. A moment already past gives 0.
    /// </summary>
    public long GetNextDailyTime(int nextInQueueNumber) =>
        Math.Max(0, active.lastQuestGeneratedAt + (nextInQueueNumber * TimeSpan.SecondsPerDay) - time.Seconds);

    public long GetElapsedTime() => time.Seconds - active.now;

    public ClaimQuestProcess ClaimQuest(ActiveQuestDto activeQuest) => new(activeQuest);

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<QuestModuleConfig>(config => Config = config);
        LoadOnWaking(GetActiveQuest);
        // Sent before the catalogue is awaited, so that both requests are under way together.
        var activeCall = Network.SendRequest(WebServiceURL.GetActiveQuest);
        yield return GetAllQuest();

        // The other answer's success would clear the error.
        if (!HasInitilizationError)
        {
            yield return Receive(activeCall, KeepActive);
        }
    }

    /// <summary>
    /// Answer and clock are replaced together because GetElapsedTime subtracts one from the other.
    /// Listeners are told last, when both are new.
    /// </summary>
    private void KeepActive(GetActiveQuestResponse answer)
    {
        (active, time) = (answer, ServerTime.FromSeconds(answer.now));
        UpdateQuest();
    }
}
