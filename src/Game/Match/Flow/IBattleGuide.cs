using System.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Match.Board;

namespace Fennow.Game.Match.Flow;

/// <summary>Which battle comes next, and what else matches ask of the <see cref="IGuide"/>: a new player's first ones are lessons.</summary>
public interface IBattleGuide : IGuide
{
    /// <summary>What the player chose in the hub: ranked or campaign.</summary>
    EBattleType StageMode { get; set; }

    bool SkipTraining { get; }

    /// <summary>The training battle that comes next, from 0 to 2.</summary>
    int TrainingStep { get; }

    /// <summary>The map of the scripted match, from its choice until the scripted steps end.</summary>
    MapData? MapData { get; }

    /// <summary>What the next match is: the <see cref="StageMode"/> once the training is over. The one that is played is <see cref="GamePlayEngine.Battle"/>.</summary>
    EBattleType GetBattleType();

    /// <summary>
    /// For a match that is not ranked. The opponent is called by the name of the hero, as the story does, and in the training
    /// a challenger; a player who has not chosen a name yet is called as in the menus.
    /// </summary>
    void SetTrainingMatchPlayerNames();

    /// <summary>Starts the contextual tutorial of the current training battle, unless it has been read; fails outside the training.</summary>
    void PlayTrainingIntroTutorial();

    /// <summary>Ends the tutorial in progress, if there is one, and gives the game back to the player.</summary>
    IEnumerator StopTutorial();

    /// <summary>A scripted match has broken off: back to the menu, and on from there. Run it as a task that outlives the match.</summary>
    IEnumerator OnTutorialInterrupted();

    /// <summary>A won training battle leads to the next step.</summary>
    IEnumerator OnMatchCompleted(bool isWin);
}
