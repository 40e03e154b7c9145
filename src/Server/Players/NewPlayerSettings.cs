namespace Fennow.Server.Players;

public sealed class NewPlayerSettings
{
    /// <summary>-1 begins with the tutorial, 20 behind it.</summary>
    public int onboardingStep;
    public int gold;
    public int shards;
    public int hero;

    /// <summary>For players who begin behind the tutorial, which would give one.</summary>
    public string firstChest = "";
}
