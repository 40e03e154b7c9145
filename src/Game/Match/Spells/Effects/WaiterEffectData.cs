/*
 * Carries a delay in seconds, 0 if left unset.
 */
namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Waits some seconds.</summary>
public sealed class WaiterEffectData : BaseSpellEffectData
{
    public float TimeToWait { get; init; }
}
