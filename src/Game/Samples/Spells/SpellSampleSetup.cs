using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Samples.Spells;

/// <summary>Where and by whom the spells' sample is played.</summary>
/// <param name="Hero">Casts what belongs to no other unit.</param>
/// <param name="Hireling">The friend of the caster, and the company of the victim.</param>
/// <param name="SecondFriend">Joins for spells on the whole board.</param>
/// <param name="Others">The effects that no definition names.</param>
public sealed record SpellSampleSetup(
    MapId Map, EntityDefinitionId Hero, EntityDefinitionId Victim, EntityDefinitionId Hireling, EntityDefinitionId SecondFriend, IReadOnlyList<VfxId> Others);
