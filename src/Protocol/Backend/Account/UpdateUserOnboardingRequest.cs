namespace Fennow.Protocol.Backend.Account;

/// <summary>Stores the main tutorial step that the player has reached.</summary>
public sealed class UpdateUserOnboardingRequest
{
    public int onboardingStep;
    public bool skipTutorial;
}
