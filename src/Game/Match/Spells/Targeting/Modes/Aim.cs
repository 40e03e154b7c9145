using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Modes;

/// <summary>A spell that the player is about to aim, and who waits for the outcome.</summary>
/// <param name="OnTargetSelected">Is given one tile; for a shove that of its target, then where it is to go.</param>
public sealed record Aim(SpellId SpellId, SpellDefinition Spell, EntityId CasterId, Action<int[]> OnTargetSelected, Action OnSpellCanceled);
