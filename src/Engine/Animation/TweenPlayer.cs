/*
 * Ties a state's tweens to objects and start times, and poses those objects for a given moment.
 * Begin must come before Apply, which goes through the list it made. The targets outlast a state,
 * so what it changed stays when it runs on into the next, until a jump or reset calls Restore.
 */
using Fennow.Engine.Objects;

namespace Fennow.Engine.Animation;

/// <summary>Applies the tweens of one layer's current state to the objects below an animator.</summary>
internal sealed class TweenPlayer(SceneObject root)
{
    private readonly List<TweenTarget> targets = [];
    private readonly List<(Tween Tween, TweenTarget Target, float Start)> running = [];

    /// <summary>Looks for the state's objects now, because rows come and go.</summary>
    public void Begin(AnimationState state)
    {
        running.Clear();
        // Targets of earlier states stay listed, so that Restore reaches them too.
        targets.RemoveAll(static target => !target.Object.Exists);
        foreach (var tween in state.Tweens)
        {
            if (tween.Tag is not null)
            {
                AddTagged(tween, root, count: 0);
            }
            else if ((tween.Target is null ? root : root.Find(tween.Target)) is { } named)
            {
                Add(tween, named, index: 0);
            }
            else
            {
                root.Platform.Log.Error($"The state \"{state.Name}\" moves \"{tween.Target}\", but \"{root.Name}\" has no such object.");
            }
        }
    }

    public void Apply(AnimationState state, float time)
    {
        // What has not begun comes first, the earliest of it last: so that one holds, unless a tween is under way.
        for (var i = running.Count - 1; i >= 0; i--)
        {
            // At second 0, tweens listed with starts 1 and 2 are applied in reverse, and the one
            // of 1 holds.
            if (running[i] is var (tween, target, start) && time < start)
            {
                target.Apply(tween, fraction: 0);
            }
        }

        for (var i = 0; i < running.Count; i++)
        {
            // A finished tween is still applied, with share 1, and so holds its last value.
            if (running[i] is var (tween, target, start) && time >= start)
            {
                target.Apply(tween, tween.ShareAt(time, start, state));
            }
        }
    }

    public void Restore()
    {
        for (var i = 0; i < targets.Count; i++)
        {
            if (targets[i].Object.Exists)
            {
                targets[i].Restore();
            }
        }
    }

    /// <summary>
    /// Goes depth first, a parent before its children, and hands the count on so that staggering
    /// runs through the whole tree.
    /// </summary>
    private int AddTagged(Tween tween, SceneObject parent, int count)
    {
        for (var i = 0; i < parent.Children.Count; i++)
        {
            var child = parent.Children[i];
            if (child.Tag == tween.Tag)
            {
                Add(tween, child, count++);
            }

            count = AddTagged(tween, child, count);
        }

        return count;
    }

    private void Add(Tween tween, SceneObject moved, int index)
    {
        var known = 0;
        while (known < targets.Count && targets[known].Object != moved)
        {
            known++;
        }

        if (known == targets.Count)
        {
            targets.Add(new TweenTarget(moved));
        }

        // With a delay of 0.2 and a stagger of 0.1, index 2 starts at 0.4; from index 9 on, all
        // start at 1.1.
        running.Add((tween, targets[known], tween.StartOf(index)));
    }
}
