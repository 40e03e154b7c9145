using Fennow.Game.Match.Entities.GuardZones;

namespace Fennow.Game.Match.Status.Effects.Movement;

/// <summary>Draws the owner's guard zone anew.</summary>
public sealed class UpdateGuardZoneEffectData : BaseStatusEffectData
{
    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new UpdateGuardZoneEffect(status);
}

/// <summary>Draws the guard zones of the owner's side anew. It stands behind the effect that changes the guard range.</summary>
internal sealed class UpdateGuardZoneEffect(CompositeStatus status) : BaseStatusEffect(status)
{
    public override void OnApply() => UpdateGuardZone();

    public override void OnRemove() => UpdateGuardZone();

    private void UpdateGuardZone()
    {
        if (Owner is { Exists: true } owner)
        {
            GamePlayEngine.Module<IGuardZoneModule>().UpdateGuardZones(owner.OwnerId);
        }
    }
}
