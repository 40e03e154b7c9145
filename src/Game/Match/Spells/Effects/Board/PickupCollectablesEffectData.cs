namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Lets the caster pick up what lies on the target's tile.</summary>
public sealed class PickupCollectablesEffectData : SpellEffectData<PickupCollectablesEffect>;
