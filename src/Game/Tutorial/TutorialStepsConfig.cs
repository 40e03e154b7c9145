using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;

namespace Fennow.Game.Tutorial;

/// <summary>
/// Which lessons belong to which main step and to which situation. Each path names a <see cref="Steps.CompositeTutorialStep"/>,
/// so several lists can share one.
/// </summary>
public sealed class TutorialStepsConfig
{
    /// <summary>Of two for the same main step the first counts.</summary>
    public List<TutorialSteps> ScriptedSteps { get; init; } = [];

    /// <summary>Where the player is let go, whether or not it has a batch.</summary>
    public required ETutorialMainStep ScriptedTutorialEndingStep { get; init; }

    public List<ContextualTutorialEntry> ContextualSteps { get; init; } = [];

    /// <summary>Played whenever a running tutorial is stopped.</summary>
    public required AssetPath CleanupStep { get; init; }

    /// <summary>None where the scripted tutorial ends.</summary>
    public TutorialSteps? BatchOf(ETutorialMainStep mainStep) =>
        mainStep == ScriptedTutorialEndingStep ? null : ScriptedSteps.Find(batch => batch.MainStep == mainStep);
}

/// <summary>The batch of a main step. It has to move the main step on, or it is played again.</summary>
public sealed record TutorialSteps(ETutorialMainStep MainStep, IReadOnlyList<AssetPath> Steps);

/// <summary>What a situation starts.</summary>
public sealed record ContextualTutorialEntry(EContextualTutorial Context, IReadOnlyList<AssetPath> Steps);
