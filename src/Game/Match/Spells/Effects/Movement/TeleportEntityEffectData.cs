namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Takes the caster to the aimed tile at once.</summary>
public sealed class TeleportEntityEffectData : SpellEffectData<TeleportEntityEffect>
{
    public bool TriggerOnTileEnter { get; init; } = true;
}
