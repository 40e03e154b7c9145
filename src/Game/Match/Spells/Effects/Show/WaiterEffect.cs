/*
 * Holds back the target's next effect by yielding one engine wait of the set number of seconds.
 */
using System.Collections;
using Fennow.Engine.Tasks;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <inheritdoc cref="WaiterEffectData"/>
public sealed class WaiterEffect : TimedSpellEffect<WaiterEffectData>
{
    protected override IEnumerator Play(WaiterEffectData data, SpellEffectArgs args)
    {
        yield return new WaitForSeconds(data.TimeToWait);
    }
}
