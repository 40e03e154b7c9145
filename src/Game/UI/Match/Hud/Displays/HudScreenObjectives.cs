/*
 * Plays the sheet's way in and out through animator triggers; the task from Outro lets a caller
 * wait until the sheet is gone.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;

namespace Fennow.Game.UI.Match.Hud.Displays;

/// <summary>The two ways to win, shown while the camera introduces the board.</summary>
public sealed class HudScreenObjectives : Component
{
    public required Animator Animator { get; set; }

    public required SceneObject Sheet { get; set; }

    public void Intro() => Animator.SetTrigger("Intro");

    public FrameTask? Outro()
    {
        Animator.SetTrigger("Outro");
        return StartTask(UntilGone());
    }

    private IEnumerator UntilGone()
    {
        // Polls once a frame, and ends at once if the sheet is already inactive.
        while (Sheet.IsActive)
        {
            yield return null;
        }
    }
}
