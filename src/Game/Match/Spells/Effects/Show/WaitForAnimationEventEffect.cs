using System.Collections;
using Fennow.Game.Presentation.Pieces;

namespace Fennow.Game.Match.Spells.Effects.Show;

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
