namespace Fennow.Game.Match.Status.Effects;

/// <summary>Shows wings and goggles on the owner.</summary>
public sealed class FlightGogglesStatusEffectData : BaseStatusEffectData;
