using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>Reads the aimed tiles as pairs: the tile of a piece, then where it is to go.</summary>
internal sealed class ShoveTargetComputation : BaseTargetComputation
{
    /// <summary>None where nobody can be shoved.</summary>
    public static EntityId TargetOn(int tile, SpellDefinition spell, EntityId casterId) =>
        GetAvailableTargetsInArea(spell.Validation, [tile], casterId).FirstOrDefault(EntityId.Invalid);

    protected override IEnumerable<SpellTarget> ComputeSpellTargets(SpellDefinition spell, int[] targetTiles, EntityId casterId) =>
        from pair in targetTiles.Chunk(2)
        where pair.Length == 2
        let id = TargetOn(pair[0], spell, casterId)
        where id.IsValid
        select new SpellTarget(pair[1], id);
}
