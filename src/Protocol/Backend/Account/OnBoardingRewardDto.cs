using Fennow.Protocol.Backend.Progression;

namespace Fennow.Protocol.Backend.Account;

public sealed class OnBoardingRewardDto
{
    /// <summary>The chest that the step earned, if any.</summary>
    public GameChestStatusDto? gameChestReward;
}
