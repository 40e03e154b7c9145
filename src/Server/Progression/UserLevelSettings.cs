namespace Fennow.Server.Progression;

public sealed class UserLevelSettings
{
    public int count;

    /// <summary>Experience for a level is this times the level before it.</summary>
    public int experiencePerLevel;

    /// <summary>Ability orbs that each level gives.</summary>
    public int orbs;
}
