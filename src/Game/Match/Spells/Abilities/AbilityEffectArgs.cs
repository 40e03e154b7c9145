using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>Whose passive abilities are brought in step with which time of day.</summary>
/// <param name="IsResynch">The time of day is not new: a unit has come, or the match is resynchronised.</param>
public readonly record struct AbilityEffectArgs(PlayerId Owner, EClockCycle NextClockCycle, bool IsResynch);
