namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Waits for a mark in a unit's animation, such as its hit.</summary>
public sealed class WaitForAnimationEventEffectData : SpellEffectData<WaitForAnimationEventEffect>
{
    public string EventName { get; init; } = "";

    public EEffectTarget EffectTarget { get; init; }
}
