/*
 * Groups quests of one type and tells, through ReferenceType, how to read their referenceId.
 */
namespace Fennow.Protocol.Backend.Progression;

/// <summary>One kind of quest with all quests of that kind.</summary>
public sealed class DailyQuestDto
{
    public string type = "";
    public string? referenceType;
    public DailyQuestReferenceDto[] questIdToReferenceId = [];

    public DailyQuestType Type => MemberNamed.Of<DailyQuestType>(type);

    /// <summary>
    /// An absent name must be caught here, because MemberNamed.Of would return the first member,
    /// HERO, and not NONE.
    /// </summary>
    public ReferenceType ReferenceType =>
        string.IsNullOrEmpty(referenceType) ? ReferenceType.NONE : MemberNamed.Of<ReferenceType>(referenceType);

    public override string ToString() => $"type: {type}, referenceType: {ReferenceType}";
}
