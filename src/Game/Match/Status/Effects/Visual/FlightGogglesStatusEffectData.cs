namespace Fennow.Game.Match.Status.Effects.Visual;

/// <summary>Shows wings and goggles on the owner.</summary>
public sealed class FlightGogglesStatusEffectData : BaseStatusEffectData
{
    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new FlightGoogleStatusEffect(status);
}
