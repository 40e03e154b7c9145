using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Visual;

/// <summary>Shows wings and goggles on the owner.</summary>
public sealed class FlightGogglesStatusEffectData : BaseStatusEffectData
{
    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new FlightGoogleStatusEffect(status);
}

/// <summary>Shows wings and goggles on the owner's day figure. The goggles stay on afterwards.</summary>
internal sealed class FlightGoogleStatusEffect(CompositeStatus status) : BaseStatusEffect(status)
{
    private const string WingsGameObjectName = "Wings";
    private const string GogglesBool = "GogglesOn";

    private SceneObject? DayVisual => Entities.GetEntityInstance(OwnerEntityId)?.GetVariantVisual(new EntityDefinitionVariant("day"));

    public override void OnApply()
    {
        DayVisual?.Find(WingsGameObjectName)?.SetActive(true);

        // An animator keeps its parameters while its figure is hidden.
        DayVisual?.GetInChildren<Animator>(includeInactive: true)?.SetBool(GogglesBool, true);
    }

    public override void OnRemove() => DayVisual?.Find(WingsGameObjectName)?.SetActive(false);
}
