using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Chests;
using Fennow.Server.Hosting;

namespace Fennow.Server.Players;

/// <summary>Keeps the tutorial's main step. What the steps mean is the client's business, but for the one that gives a chest.</summary>
public sealed class Onboarding(ServerClock clock, ChestSlots slots)
{
    private const int UnlockChest = 2;
    private const int FormerCompleted = 10;
    private const int LastStep = 15;

    public OnboardingProgressionDto Progress(Player player) => new()
    {
        onboardingStep = player.Onboarding.Step,
        rateAppCompleted = player.Onboarding.RateAppCompleted,
        changeNameCompleted = player.Onboarding.ChangeNameCompleted,
        updatedTimestamp = player.Onboarding.UpdatedAt,
    };

    /// <param name="step">May also go back: a tutorial that was interrupted begins its step anew.</param>
    public Answer<OnBoardingRewardDto> Reach(Player player, int step)
    {
        if (step is (< 0 or > LastStep) and not NewPlayers.TutorialCompleted)
        {
            return Refusal.InvalidValue;
        }

        var state = player.Onboarding;
        state.Step = step == FormerCompleted ? NewPlayers.TutorialCompleted : step;
        state.UpdatedAt = clock.Milliseconds;
        if (step != UnlockChest || state.Rewarded.Contains(step))
        {
            return new OnBoardingRewardDto();
        }

        state.Rewarded.Add(step);
        return new OnBoardingRewardDto { gameChestReward = slots.Give(player, ChestSubtype.TUTORIAL) };
    }
}
