namespace Fennow.Game.Match.Status.Effects;

/// <summary>Draws the owner's guard zone anew.</summary>
public sealed class UpdateGuardZoneEffectData : BaseStatusEffectData;
