namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Waits for a mark in a unit's animation, such as its hit.</summary>
public sealed class WaitForAnimationEventEffectData : BaseSpellEffectData
{
    public string EventName { get; init; } = "";

    public EEffectTarget EffectTarget { get; init; }
}
