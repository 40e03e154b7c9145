using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Game.Meta.Progression;

/// <summary>
/// The player's level and experience, and what they were before the last gain. A change is announced only when somebody
/// asks for it, so that the top bar shows it once the player can see it.
/// </summary>
public interface IProgressionModule : IBaseModule
{
    int CurrentLevel { get; set; }

    /// <summary>Inside the level.</summary>
    int CurrentXP { get; set; }

    /// <summary>What is still missing; -1 at the highest level.</summary>
    int XPBeforeNextLevel { get; }

    /// <summary>Like the two below, 0 until the first gain.</summary>
    int PreviousLevel { get; }

    int PreviousXp { get; }

    int PreviousXpBeforeLevel { get; }

    /// <summary>Adds level and experience, not the orbs.</summary>
    void UpdateInfoFromDelta(AccountDeltaDto delta);

    /// <summary>Raises <see cref="ProgressionModule.update"/>.</summary>
    void UpdateProgressionXp();

    /// <summary>Announces the level that the player has by <see cref="ProgressionModule.levelup"/>.</summary>
    void LevelUp();

    FrameTask GetProgression();

    /// <summary>Keeps the same level from being announced again.</summary>
    void LevelPopupDisplayed();
}
