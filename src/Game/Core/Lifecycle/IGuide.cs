using System.Collections;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Lifecycle;

/// <summary>
/// What the rest of the game knows of the tutorial: screens and matches tell it what happens, and ask whether the player is
/// still being led.
/// </summary>
public interface IGuide : IBaseModule
{
    /// <summary><see cref="ETutorialMainStep.FirstTime"/> until the services have been asked.</summary>
    ETutorialMainStep CurrentMainStep { get; }

    /// <summary>Whether others see a name that the player has chosen. Who begins behind the tutorial keeps the given one.</summary>
    bool HasChosenName { get; }

    /// <summary>What the player is called: who still learns to play and has chosen no name, by a word of the current language.</summary>
    string PlayerName { get; }

    /// <summary>Whether the player is still in the tier that gets hints in its matches.</summary>
    bool AreHintsEnabled { get; }

    /// <summary>Whether steps lead the player just now, scripted or contextual. Nothing may open by itself meanwhile.</summary>
    bool IsTutorialInProgress();

    /// <summary>Ends when every listener has dealt with the event.</summary>
    IEnumerator NotifyTutorialEvent(ETutorialEvent type);

    /// <summary>Does nothing when it has been played, or while another tutorial is in progress.</summary>
    void StartContextualTutorial(EContextualTutorial context);

    /// <summary>
    /// For when the player has read that a request failed in the menus: a lesson would wait for its effect for ever, so it
    /// begins anew. Does nothing while no tutorial is in progress.
    /// </summary>
    void RepeatLesson();

    /// <summary>Takes away the hint that is shown in a match, if any.</summary>
    void DisposeHint();
}
