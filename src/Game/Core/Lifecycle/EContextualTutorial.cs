namespace Fennow.Game.Core.Lifecycle;

/// <summary>
/// The lessons that a situation starts. The positive ones are bits of the saved set and are played once; the negative
/// ones are played whenever they are asked for.
/// </summary>
public enum EContextualTutorial
{
    None = 0,
    Quest = 1,
    Deck = 2,
    Clan = 4,

    /// <summary>What shards are for, when a chest is under way that they could open.</summary>
    Shards = 8,

    /// <summary>What a tier is, with the first trophies.</summary>
    Tier = 16,

    /// <summary>What skipping stores: who skips still hears what a clan is.</summary>
    AllDone = Quest,
    OpenChest = -1,
    TrainingConclusion = -2,
    UnlockAndOpenChest = -3,
    TrainingIntro_01 = -4,
    TrainingIntro_02 = -5,
    TrainingIntro_03 = -6,

    /// <summary>Before other people see the player.</summary>
    ChooseName = -7,
}
