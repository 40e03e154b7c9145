namespace Fennow.Game.Match.Status.Effects.Movement;

/// <summary>Draws the owner's guard zone anew.</summary>
public sealed class UpdateGuardZoneEffectData : BaseStatusEffectData
{
    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new UpdateGuardZoneEffect(status);
}
