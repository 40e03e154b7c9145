using Fennow.Game.Core.Lifecycle;

namespace Fennow.Game.Tutorial;

/// <summary>What this machine remembers of the tutorial.</summary>
public sealed class TutorialSaveData
{
    /// <summary>The bits of the <see cref="EContextualTutorial"/>s that have been played.</summary>
    public int contextualDisplayed;
}
