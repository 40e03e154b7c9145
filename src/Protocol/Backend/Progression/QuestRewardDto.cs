namespace Fennow.Protocol.Backend.Progression;

public sealed class QuestRewardDto
{
    public string type = "";
    public int quantity;

    /// <summary>The name of a <see cref="ChestSubtype"/>, when the reward is a chest.</summary>
    public string? chestType;

    public ERewardType Type => MemberNamed.Of<ERewardType>(type);
}
