using System.Collections;
using Fennow.Game.Presentation.Pieces;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Waits for a mark in a unit's animation, such as its hit.</summary>
public sealed class WaitForAnimationEventEffectData : SpellEffectData<WaitForAnimationEventEffect>
{
    public string EventName { get; init; } = "";

    public EEffectTarget EffectTarget { get; init; }
}

/// <summary>Ends with the mark, with the unit's death, or with an error after the longest wait for a mark.</summary>
public sealed class WaitForAnimationEventEffect : TimedSpellEffect<WaitForAnimationEventEffectData>
{
    protected override IEnumerator Play(WaitForAnimationEventEffectData data, SpellEffectArgs args)
    {
        var unit = args.EntityOf(data.EffectTarget);
        if (GamePlayEngine.Module<IAnimationModule>().GetEntityAnimation(unit) is { } animation)
        {
            yield return animation.WaitForAnimEvent(data.EventName, unit, ignoreDeath: false);
        }
    }
}
