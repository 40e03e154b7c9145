namespace Fennow.Server.Players;

/// <summary>How far the player has come in the tutorial.</summary>
public sealed class OnboardingState
{
    public int Step { get; set; }

    public bool RateAppCompleted { get; set; }

    public bool ChangeNameCompleted { get; set; }

    /// <summary>In milliseconds since 1970.</summary>
    public long UpdatedAt { get; set; }

    /// <summary>Steps whose reward the player has had.</summary>
    public List<int> Rewarded { get; set; } = [];
}
