namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Takes the target to its owner's portal at once.</summary>
public sealed class TeleportEntityToPortalEffectData : BaseSpellEffectData
{
    public bool TriggerOnTileEnter { get; init; } = true;
}
