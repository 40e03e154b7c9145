using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Match.Flow;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial;

/// <summary>
/// Knows how far a new player has come, which the services keep. Screens and matches speak to it as their <see cref="IGuide"/>;
/// the rest is for the lessons themselves and for the start-up.
/// </summary>
public interface ITutorialModule : IBattleGuide
{
    /// <summary>Who begins to listen is told at once what nobody has heard since the running tutorial began.</summary>
    event OnTutorialEvent? OnTutorialEventReceived;

    event Action? OnTutorialStopped;

    /// <summary>Names <see cref="IBattleGuide.MapData"/>.</summary>
    void SetTutorialMap(MapId mapId);

    /// <summary>The pages that open a training battle.</summary>
    InformationPopupData GetInformationPopupDataForType(InformationPopupData.InformationType type);

    /// <summary>Reads the main step from the services, asking the player to retry for as long as that fails.</summary>
    /// <param name="tutorialDone">Called with true when no scripted step takes the player over.</param>
    IEnumerator ResumeTutorial(Action<bool> tutorialDone);

    /// <summary>Holds at once; the task ends when the services know it.</summary>
    FrameTask SkipToStep(ETutorialMainStep step);

    /// <summary>As <see cref="SkipToStep"/>, for a player who wants no lessons. The next batch is played as a resumed one.</summary>
    void SkipScriptedTutorial(ETutorialMainStep step);

    /// <summary>Remembers it as played.</summary>
    void CompleteContextualStep(EContextualTutorial step);
}
