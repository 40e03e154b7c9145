/*
 * Gives one quest its goal, its reward and a referenceId, whose meaning
 * DailyQuestDto.ReferenceType tells.
 */
namespace Fennow.Protocol.Backend.Progression;

public sealed class DailyQuestReferenceDto
{
    public long questId;

    /// <summary>The hero or the spell category that the quest names.</summary>
    public long referenceId;
    public int goal;
    public string? collectableType;
    public QuestRewardDto? reward;

    /// <summary>
    /// A null or empty name yields BOOTS_OF_SPEED, so only the raw text shows whether one was set.
    /// </summary>
    public ECollectableType CollectableType => MemberNamed.Of<ECollectableType>(collectableType);

    public override string ToString() =>
        $"questId: {questId}, referenceId: {referenceId}, goal: {goal}, collectableType: {collectableType}";
}
