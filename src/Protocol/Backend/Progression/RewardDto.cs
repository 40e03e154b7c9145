/*
 * Describes a daily reward by kind and quantity, with a card id where one is needed.
 */
namespace Fennow.Protocol.Backend.Progression;

public sealed class RewardDto
{
    public string dailyRewardType = "";

    /// <summary>For a reward that is one certain card.</summary>
    public long cardId;
    public int quantity;

    public EDailyRewardType DailyRewardType => MemberNamed.Of<EDailyRewardType>(dailyRewardType);

    /// <summary>
    /// Shows the card id only from 1 up: CARD with id 7 and quantity 2 prints "CARD 7 x2".
    /// </summary>
    public override string ToString() => $"{dailyRewardType}{(cardId >= 1 ? $" {cardId}" : "")} x{quantity}";
}
