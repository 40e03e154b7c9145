using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Quests;

/// <summary>The daily quests, as the navigation bar shows them. Not built yet: a module behind it, so ask whether there is one.</summary>
public interface IQuestModule
{
    event Action? QuestUpdated;

    IReadOnlyList<ActiveQuestDto> ActiveQuests { get; }

    /// <summary>The kind of quest that lists this one.</summary>
    DailyQuestDto? GetQuestInfo(long id);
}
