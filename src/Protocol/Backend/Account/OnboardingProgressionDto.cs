/*
 * Carries a player's onboarding step, two completion flags and an update timestamp.
 */
namespace Fennow.Protocol.Backend.Account;

public sealed class OnboardingProgressionDto
{
    public int onboardingStep;
    public bool rateAppCompleted;
    public bool changeNameCompleted;
    public long updatedTimestamp;
}
