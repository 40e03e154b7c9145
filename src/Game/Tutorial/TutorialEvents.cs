using System.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tutorial;

/// <summary>Carries what happens in screens and matches to the steps that wait for it, also to one that begins to listen a moment late.</summary>
internal sealed class TutorialEvents
{
    private readonly List<ETutorialEvent> tutorialEventQueue = [];

    public OnTutorialEvent? Listeners { get; private set; }

    public void Add(OnTutorialEvent? listener)
    {
        Listeners += listener;
        if (listener is not null && tutorialEventQueue.Count > 0)
        {
            GameEngine.CoroutineRunner(Deliver(listener));
        }
    }

    public void Remove(OnTutorialEvent? listener) => Listeners -= listener;

    public void RemoveAll() => Listeners = null;

    /// <summary>So that nothing which has happened until now ends a wait.</summary>
    public void ClearQueue() => tutorialEventQueue.Clear();

    public IEnumerator Notify(ETutorialEvent type)
    {
        tutorialEventQueue.Add(type);
        if (Listeners is { } listeners)
        {
            yield return Deliver(listeners);
        }
    }

    private IEnumerator Deliver(OnTutorialEvent listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            // By index: further events may join the queue while a listener takes its time.
            for (var index = 0; index < tutorialEventQueue.Count; index++)
            {
                yield return listener(tutorialEventQueue[index]);
            }
        }

        tutorialEventQueue.Clear();
    }
}
