/*
 * Runs one fade of the cover at a time, as a task that a caller can wait for. Cover makes it
 * opaque at once.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.UI.Match.Hud.Displays;

/// <summary>The cover under which the camera cuts to another place.</summary>
public sealed class HudFade : InterfaceComponent
{
    private FrameTask? running;

    public required CanvasGroup FadeImage { get; set; }

    public void Cover()
    {
        FadeImage.Alpha = 1;
        FadeImage.Object.SetActive(true);
    }

    public FrameTask? Begin(bool fadeIn, float seconds)
    {
        // An earlier fade is stopped first, or two tasks would write the same alpha.
        if (running is not null)
        {
            Platform.Tasks.Stop(running);
        }

        FadeImage.Alpha = fadeIn ? 0 : 1;
        FadeImage.Object.SetActive(true);
        return running = StartTask(Fade());

        IEnumerator Fade()
        {
            // Fading out, a fraction of 0.25 gives alpha 0.75.
            yield return ScriptedTween.Over(Platform.Clock, seconds, fraction => FadeImage.Alpha = fadeIn ? fraction : 1 - fraction);
            // Faded out, the cover is switched off.
            FadeImage.Object.SetActive(fadeIn);
        }
    }
}
