using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>Gives the owner another attack while it stands still.</summary>
public sealed class SniperSkunkStatusEffectData : BaseStatusEffectData
{
    public SpellId AttackOverride { get; init; } = SpellId.Invalid;

    public EClockCycle Cycle { get; init; }
}
