namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Waits some seconds.</summary>
public sealed class WaiterEffectData : SpellEffectData<WaiterEffect>
{
    public float TimeToWait { get; init; }
}
