namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Takes the target to the portal of the caster's side at once, unless a unit stands there.</summary>
public sealed class TeleportEntityToPortalEffectData : SpellEffectData<TeleportEntityToPortalEffect>
{
    public bool TriggerOnTileEnter { get; init; } = true;
}
