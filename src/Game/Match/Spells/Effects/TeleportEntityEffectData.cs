namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Takes the caster to the aimed tile at once.</summary>
public sealed class TeleportEntityEffectData : BaseSpellEffectData
{
    public bool TriggerOnTileEnter { get; init; } = true;
}
