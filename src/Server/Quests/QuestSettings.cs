/*
 * Sets which quests exist and how many days each lasts.
 */
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Server.Quests;

public sealed class QuestSettings
{
    public int lifeDays;
    public DailyQuestDto[] kinds = [];
}
