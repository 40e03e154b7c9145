using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>All that an effect is told when it is played on one target.</summary>
/// <param name="PossibleTargets">The whole wave to which the target belongs.</param>
public sealed record SpellEffectArgs(
    BaseSpellEffectData Data, EntityId Caster, SpellTarget Target, IReadOnlyList<SpellTarget> PossibleTargets, SpellId SourceSpellId)
{
    /// <summary>The piece that an effect's setting names. A tile is no piece: there the caster stands in.</summary>
    public EntityId EntityOf(EEffectTarget effectTarget) => effectTarget == EEffectTarget.Target ? Target.EntityId : Caster;
}
