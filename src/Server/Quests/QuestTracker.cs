using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Quests;

/// <summary>Gives players their quests, counts what they do for them, and closes them.</summary>
public sealed class QuestTracker
{
    public const int MostActive = 3;

    private readonly GameRules rules;
    private readonly ServerClock clock;
    private readonly Random random;
    private readonly Dictionary<long, (DailyQuestDto Kind, DailyQuestReferenceDto Quest)> quests;

    public QuestTracker(GameRules rules, ServerClock clock, Random random)
    {
        this.rules = rules;
        this.clock = clock;
        this.random = random;
        quests = rules.Settings.quest.kinds
            .SelectMany(kind => kind.questIdToReferenceId.Select(quest => (kind, quest)))
            .ToDictionary(entry => entry.quest.questId);
    }

    public void Begin(Player player)
    {
        player.Quests.LastGeneratedAt = clock.Seconds;
        for (var i = 0; i < MostActive; i++)
        {
            Add(player, clock.Seconds);
        }
    }

    /// <summary>Ends what has run out and gives one quest for each day that has passed, as far as there is room.</summary>
    public void Refresh(Player player)
    {
        var state = player.Quests;
        while (state.LastGeneratedAt + ServerClock.SecondsPerDay <= clock.Seconds)
        {
            state.LastGeneratedAt += ServerClock.SecondsPerDay;
            RemoveEnded(state, state.LastGeneratedAt);
            if (state.Active.Count < MostActive)
            {
                Add(player, state.LastGeneratedAt);
            }
        }

        RemoveEnded(state, clock.Seconds);
    }

    public IEnumerable<ActiveQuestDto> Active(Player player) => player.Quests.Active.Select(quest => new ActiveQuestDto
    {
        questId = quest.Quest,
        questType = nameof(QuestType.DAILY),
        progression = quest.Done,
        newQuest = quest.IsNew,
        remainingTime = Math.Max(0, quest.EndsAt - clock.Seconds),
    });

    /// <param name="reference">The hero or the spell category of what was done, for kinds that name one.</param>
    public void Count(Player player, DailyQuestType kind, int amount, long reference = 0, string? collectable = null)
    {
        foreach (var progress in player.Quests.Active)
        {
            if (quests.TryGetValue(progress.Quest, out var entry) && entry.Kind.Type == kind
                && Fits(entry.Kind.ReferenceType, entry.Quest.referenceId, reference)
                && (string.IsNullOrEmpty(entry.Quest.collectableType) || entry.Quest.collectableType == collectable))
            {
                progress.Done = Math.Min(entry.Quest.goal, progress.Done + Math.Max(0, amount));
            }
        }
    }

    /// <summary>Closes a quest that is done; its reward is then the caller's to give.</summary>
    public Answer<QuestRewardDto> Close(Player player, long id)
    {
        if (player.Quests.Active.Find(quest => quest.Quest == id) is not { } progress || !quests.TryGetValue(id, out var entry))
        {
            return Refusal.NotOwned;
        }

        if (progress.Done < entry.Quest.goal)
        {
            return Refusal.NotReady;
        }

        player.Quests.Active.Remove(progress);
        return entry.Quest.reward ?? new QuestRewardDto { type = nameof(ERewardType.SOFT_CURRENCY) };
    }

    private static bool Fits(ReferenceType type, long wanted, long done) => type switch
    {
        ReferenceType.HERO => wanted == done,
        ReferenceType.SPELL_TYPE => (wanted & done) != 0,
        _ => true,
    };

    private void RemoveEnded(QuestState state, long now) =>
        // A quest that is done waits for its player.
        state.Active.RemoveAll(quest => quest.EndsAt <= now && (!quests.TryGetValue(quest.Quest, out var entry) || quest.Done < entry.Quest.goal));

    private void Add(Player player, long now)
    {
        // One quest of a kind at a time, and none for heroes that the player cannot play.
        var kinds = player.Quests.Active.Select(active => quests.GetValueOrDefault(active.Quest).Kind).ToHashSet();
        var possible = quests.Values
            .Where(entry => !kinds.Contains(entry.Kind)
                && (entry.Kind.ReferenceType != ReferenceType.HERO || player.Heroes.Contains(entry.Quest.referenceId)))
            .GroupBy(entry => entry.Kind)
            .ToList();
        if (possible.Count == 0)
        {
            return;
        }

        // The kind first, so that a kind with many quests does not come more often.
        var ofKind = possible[random.Next(possible.Count)].ToList();
        player.Quests.Active.Add(new QuestProgress
        {
            Quest = ofKind[random.Next(ofKind.Count)].Quest.questId,
            EndsAt = now + rules.Settings.quest.lifeDays * ServerClock.SecondsPerDay,
        });
    }
}
