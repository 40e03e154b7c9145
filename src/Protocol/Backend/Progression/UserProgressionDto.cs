/*
 * Holds a player's level and the experience gained within it.
 */
namespace Fennow.Protocol.Backend.Progression;

public sealed class UserProgressionDto
{
    public int level;

    /// <summary>Inside the level.</summary>
    public int currentXp;
}
