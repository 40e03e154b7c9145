using Fennow.Game.Match;

namespace Fennow.Game.Tutorial;

/// <summary>Gives new players hints during their matches.</summary>
public interface ITutorialHintModule : IBaseGameplayModule
{
    /// <summary>Whether the player is still in the tier that gets hints.</summary>
    bool AreHintsEnabled { get; }

    /// <summary>Takes away the hint that is shown, if any.</summary>
    void DisposeHint();
}
