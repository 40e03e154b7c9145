using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Processing;

/// <summary>Takes the pointer at once, but shows itself only when the wait lasts: a quick answer must not blink.</summary>
public sealed class ProcessingModalView : ScreenView
{
    /// <summary>The wait has lasted long enough to be shown.</summary>
    public event Action? Appeared;

    /// <summary>All that there is to see of it.</summary>
    public required SceneObject Overlay { get; set; }

    public float UnseenSeconds { get; set; }

    public override IEnumerator Intro(string trigger)
    {
        StartTask(Appear(trigger));
        yield break;
    }

    public override IEnumerator SkipIntro(string stateName) => Intro(stateName);

    public override IEnumerator Outro(string trigger)
    {
        StopTasks();
        if (Overlay.IsActiveSelf)
        {
            yield return base.Outro(trigger);
        }
    }

    private IEnumerator Appear(string trigger)
    {
        yield return new WaitForSeconds(UnseenSeconds, IsRealTime: true);
        Overlay.SetActive(true);
        Appeared?.Invoke();
        yield return base.Intro(trigger);
    }
}
