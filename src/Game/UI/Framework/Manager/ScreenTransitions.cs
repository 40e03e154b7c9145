using System.Collections;
using Fennow.Game.Core.Tasks;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Manager;

/// <summary>
/// Keeps two operations from running on one screen, and sees to it that each ends: by itself, by a fault or by another
/// one that takes its place.
/// </summary>
internal sealed class ScreenTransitions(
    IReadOnlyDictionary<EScreen, ScreenInstance> screens,
    ScreenEvents hidden,
    CoroutineRunner start,
    CoroutineStopper stop)
{
    private readonly List<ScreenTransition> running = [];

    /// <summary>In the order in which they were revealed.</summary>
    private readonly List<ScreenView> activeViews = [];

    public IReadOnlyList<ScreenView> ActiveViews => activeViews;

    /// <summary>Passive screens do not count.</summary>
    public bool Any
    {
        get
        {
            foreach (var transition in running)
            {
                if (!screens[transition.Type].Config.IsPassive)
                {
                    return true;
                }
            }

            return false;
        }
    }

    /// <summary>Whether a screen has been asked for that is not in sight yet.</summary>
    public bool AnyUnseen => running.Exists(transition => screens[transition.Type] is { IsRevealing: false, IsRevealed: false, IsHiding: false });

    public bool Concern(EScreen type) => Concerning(type) is not null;

    public ScreenTransition Begin(
        EScreen type,
        Func<ScreenTransition, IEnumerator> steps,
        EScreen? replaced = null,
        bool keepsReplacedLoaded = false)
    {
        var transition = new ScreenTransition(type, replaced, keepsReplacedLoaded);
        running.Add(transition);
        transition.Task = start(Run());
        if (transition.IsOver)
        {
            // A listener of the first step may have ended it, before there was a task to stop.
            stop(transition.Task);
        }

        return transition;

        IEnumerator Run()
        {
            try
            {
                yield return steps(transition);
            }
            finally
            {
                // A fault in a view or controller ends here.
                Abandon(transition, next: null);
            }
        }
    }

    public void End(ScreenTransition transition)
    {
        transition.IsOver = true;
        running.Remove(transition);
    }

    /// <summary>The screen is there, and from now on the back key reaches it.</summary>
    public void EndRevealed(ScreenTransition transition)
    {
        if (transition.IsOver)
        {
            return;
        }

        End(transition);
        if (screens[transition.Type] is { Config.IsPassive: false } screen)
        {
            activeViews.Add(screen.Instance!);
        }
    }

    public void RemoveActive(EScreen type) => activeViews.RemoveAll(view => view.ScreenType == type);

    /// <summary>Stops what is under way on a screen, also the show that would replace it.</summary>
    /// <param name="next">The screen that the next operation shows or hides from the state in which it is found.</param>
    public void AbortTransition(EScreen type, EScreen? next)
    {
        while (Concerning(type) is { } transition)
        {
            Abandon(transition, next);
            if (transition.Task is { } task)
            {
                stop(task);
            }
        }
    }

    /// <summary>What becomes of a replaced screen once it is out of sight.</summary>
    public void FinishReplaced(ScreenTransition transition, ScreenInstance replaced)
    {
        if (transition.IsHidingReplaced)
        {
            transition.IsHidingReplaced = false;
            replaced.ForceHide();
            hidden.Raise(replaced);
            if (transition.IsOver && (Concern(replaced.Type) || !replaced.IsHidden))
            {
                // A listener has taken the screen over.
                return;
            }
        }

        if (replaced.IsLoaded && replaced.Type != transition.Type && !transition.KeepsReplacedLoaded)
        {
            replaced.Unload();
        }

        RemoveActive(replaced.Type);
    }

    private ScreenTransition? Concerning(EScreen type)
    {
        foreach (var transition in running)
        {
            if (transition.Concerns(type))
            {
                return transition;
            }
        }

        return null;
    }

    /// <summary>
    /// Brings the screens of a transition that did not come to its end into a state in which each is either shown or
    /// hidden.
    /// </summary>
    private void Abandon(ScreenTransition transition, EScreen? next)
    {
        if (transition.IsOver)
        {
            return;
        }

        End(transition);
        var screen = screens[transition.Type];
        screen.DropUnfinished();
        if (!screen.IsRevealed)
        {
            RemoveActive(screen.Type);
            if (screen.IsLoaded && screen.Type != next)
            {
                screen.ForceHide();
            }
        }

        // Last, because its listeners may begin anything.
        if (transition.IsHidingReplaced)
        {
            FinishReplaced(transition, screens[transition.Replaced!.Value]);
        }
    }
}
