/*
 * Plays the intro sequence of the chosen hero and yields it, so that the lesson goes on only after
 * the sequence has ended.
 */
using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Sequences;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Lets a hero arrive through the portal.</summary>
public sealed class PlayAnimatedSequenceTutorialStep : BaseTutorialStep
{
    public enum ETutoAnimatedSequence
    {
        Rodezuzu = 0,
        Vorira = 1,
    }

    public required ETutoAnimatedSequence Sequence { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        var sequences = GamePlayEngine.Module<IScriptedSequenceModule>();
        // Rodezuzu is also the enum's zero value; any other value plays the Vorira sequence.
        yield return Sequence == ETutoAnimatedSequence.Rodezuzu ? sequences.Execute<TutorialRodezuzuIntroSequence>() : sequences.Execute<TutorialVoriraIntroSequence>();
    }
}
