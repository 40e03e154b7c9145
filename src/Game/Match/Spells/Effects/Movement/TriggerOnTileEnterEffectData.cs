namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Lets the caster's tile act on it as if it had just stepped there.</summary>
public sealed class TriggerOnTileEnterEffectData : SpellEffectData<TriggerOnTileEnterEffect>;
