/*
 * Keeps a speaker's place in the dialogue as a state: Hidden becomes Active at its first line,
 * Active and Inactive alternate as others speak, and Out is final, since DisplaySide and HideSide
 * change no state from there.
 */
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;

namespace Fennow.Game.Tutorial.Narrative;

/// <summary>One character of a dialogue, out of sight until its first line.</summary>
public sealed class StoryPromptSide : Component
{
    public enum EDisplayState
    {
        Hidden = 0,
        Active = 1,
        Inactive = 2,
        Out = 3,
    }

    public StoryStep.EStorySide Side { get; set; }

    public required Text Description { get; set; }

    public required Animator Animator { get; set; }

    public required TextureItem Figure { get; set; }

    public EDisplayState State { get; private set; }

    public void DisplaySide(StoryStep step)
    {
        Description.Term = step.Text;
        Figure.UpdateTexture(step.Figure.IsValid ? step.Figure : Figure.TextureId);
        // The first line activates the object and sets no trigger. A speaker who is Active already
        // matches neither branch, so only the text and figure are set.
        if (State == EDisplayState.Hidden)
        {
            State = EDisplayState.Active;
            Object.SetActive(true);
        }
        else if (State == EDisplayState.Inactive)
        {
            Become(EDisplayState.Active, "in");
        }
    }

    public void HideSide()
    {
        if (State == EDisplayState.Active)
        {
            Become(EDisplayState.Inactive, "inactive");
        }
    }

    /// <summary>
    /// The trigger follows the old state, because the argument is evaluated before Become
    /// overwrites it.
    /// </summary>
    public void AnimOutSide() => Become(EDisplayState.Out, State == EDisplayState.Active ? "out" : "outBehind");

    public void SetParent(SceneObject parent) => Object.SetParent(parent);

    private void Become(EDisplayState state, string trigger)
    {
        State = state;
        Animator.SetTrigger(trigger);
    }
}
