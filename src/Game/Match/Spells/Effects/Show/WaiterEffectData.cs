/*
 * Couples a delay with the timed handler that yields it, so that the target's next effect starts
 * only after it.
 */
using System.Collections;
using Fennow.Engine.Tasks;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Waits some seconds.</summary>
public sealed class WaiterEffectData : SpellEffectData<WaiterEffect>
{
    /// <summary>
    /// In seconds; 0 if left unset.
    /// </summary>
    public float TimeToWait { get; init; }
}

public sealed class WaiterEffect : TimedSpellEffect<WaiterEffectData>
{
    protected override IEnumerator Play(WaiterEffectData data, SpellEffectArgs args)
    {
        yield return new WaitForSeconds(data.TimeToWait);
    }
}
