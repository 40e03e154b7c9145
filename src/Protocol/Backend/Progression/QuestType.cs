/*
 * Has a single member, so an empty ActiveQuestDto.questType reads as DAILY.
 */
namespace Fennow.Protocol.Backend.Progression;

public enum QuestType
{
    DAILY = 0,
}
