using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Flow;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial;

/// <summary>Knows how far a new player has come, which the services keep; screens and matches tell it what happens.</summary>
public interface ITutorialModule : IBaseModule
{
    /// <summary>Who begins to listen is told at once what nobody has heard since the running tutorial began.</summary>
    event OnTutorialEvent? OnTutorialEventReceived;

    event Action? OnTutorialStopped;

    /// <summary><see cref="ETutorialMainStep.FirstTime"/> until <see cref="ResumeTutorial"/> has asked the services.</summary>
    ETutorialMainStep CurrentMainStep { get; }

    /// <summary>The training battle that comes next, from 0 to 2.</summary>
    int TrainingStep { get; }

    bool SkipTraining { get; }

    /// <summary>Whether others see a name that the player has chosen. Who begins behind the tutorial keeps the given one.</summary>
    bool HasChosenName { get; }

    /// <summary>The player's name until they have chosen one, in the current language.</summary>
    string PlayerTrainingUsername { get; }

    /// <summary>What the player chose in the hub: ranked or campaign.</summary>
    EBattleType StageMode { get; set; }

    /// <summary>The map on which it is played; there is one from <see cref="SetTutorialMap"/> until the scripted steps end.</summary>
    MapData? MapData { get; }

    /// <summary>What the next match is: the <see cref="StageMode"/> once the training is over.</summary>
    EBattleType GetBattleType();

    /// <summary>Whether steps lead the player just now, scripted or contextual. Nothing may open by itself meanwhile.</summary>
    bool IsTutorialInProgress();

    void SetTutorialMap(MapId mapId);

    /// <summary>The pages that open a training battle.</summary>
    InformationPopupData GetInformationPopupDataForType(InformationPopupData.InformationType type);

    /// <summary>Ends when every listener has dealt with the event.</summary>
    IEnumerator NotifyTutorialEvent(ETutorialEvent type);

    /// <summary>Reads the main step from the services, asking the player to retry for as long as that fails.</summary>
    /// <param name="tutorialDone">Called with true when no scripted step takes the player over.</param>
    IEnumerator ResumeTutorial(Action<bool> tutorialDone);

    /// <summary>Holds at once; the task ends when the services know it.</summary>
    FrameTask SkipToStep(ETutorialMainStep step);

    /// <summary>As <see cref="SkipToStep"/>, for a player who wants no lessons. The next batch is played as a resumed one.</summary>
    void SkipScriptedTutorial(ETutorialMainStep step);

    /// <summary>Does nothing when it has been played, or while another tutorial is in progress.</summary>
    void StartContextualTutorial(EContextualTutorial context);

    /// <summary>Remembers it as played.</summary>
    void CompleteContextualStep(EContextualTutorial step);

    /// <summary>Starts the contextual tutorial of the current training battle, unless it has been read; fails outside the training.</summary>
    void PlayTrainingIntroTutorial();

    /// <summary>Ends the tutorial in progress, if there is one, and gives the game back to the player.</summary>
    IEnumerator StopTutorial();

    /// <summary>
    /// For a match that is not ranked. The opponent is called by the name of the hero, as the story does, and in the training
    /// a challenger; a player who has not chosen a name yet is called as in the menus.
    /// </summary>
    void SetTrainingMatchPlayerNames();

    /// <summary>A scripted match has broken off: back to the menu, and on from there. Run it as a task that outlives the match.</summary>
    IEnumerator OnTutorialInterrupted();

    /// <summary>
    /// For when the player has read that a request failed in the menus: a lesson would wait for its effect for ever, so it
    /// begins anew. Does nothing while no tutorial is in progress.
    /// </summary>
    void RepeatLesson();

    /// <summary>A won training battle leads to the next step.</summary>
    IEnumerator OnMatchCompleted(bool isWin);
}
