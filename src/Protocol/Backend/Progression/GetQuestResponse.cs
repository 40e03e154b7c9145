/*
 * Wraps quests that are already grouped by kind, one DailyQuestDto to a group.
 */
namespace Fennow.Protocol.Backend.Progression;

public sealed class GetQuestResponse
{
    public DailyQuestDto[] quests = [];
}
