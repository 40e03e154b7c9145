/*
 * Tracks a quest's progress and remaining time; its kind travels as text and is parsed on reading.
 */
namespace Fennow.Protocol.Backend.Progression;

/// <summary>A quest that a player is on.</summary>
public sealed class ActiveQuestDto
{
    public long questId;
    public string questType = "";
    public int progression;
    public bool newQuest;

    /// <summary>In seconds.</summary>
    public long remainingTime;

    /// <summary>
    /// An empty name gives DAILY; an unknown one throws ArgumentException.
    /// </summary>
    public QuestType QuestType => MemberNamed.Of<QuestType>(questType);

    /// <summary>
    /// Prints the raw questType text, so an unknown name does not make it throw.
    /// </summary>
    public override string ToString() => DebugText.Pairs(
        (nameof(questId), questId), (nameof(questType), questType), (nameof(progression), progression),
        (nameof(newQuest), newQuest), (nameof(remainingTime), remainingTime));
}
