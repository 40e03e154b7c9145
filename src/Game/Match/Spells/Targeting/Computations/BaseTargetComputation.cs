using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>
/// Turns aimed tiles into the first wave of targets: in the order of the aimed tiles, then of the area, then of the pieces
/// on a tile, and with repeats. Sight limits where a spell is aimed, never whom it hits.
/// </summary>
internal abstract class BaseTargetComputation
{
    protected static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    /// <summary>By the computation that the spell names.</summary>
    public static List<SpellTarget> TargetsOf(SpellDefinition spell, int[] targetTiles, EntityId casterId) =>
        [.. For(spell.TargetComputation).ComputeSpellTargets(spell, targetTiles, casterId)];

    public static IEnumerable<EntityId> GetAvailableTargetsInArea(TargetValidationBlock validations, int[] area, EntityId casterId) =>
        area.SelectMany(Grid.GetEntitiesOnTile).Where(id => validations.IsValid(casterId, id));

    protected abstract IEnumerable<SpellTarget> ComputeSpellTargets(SpellDefinition spell, int[] targetTiles, EntityId casterId);

    /// <summary>No dictionary: compiling one for its key would hold up the first aim of a match.</summary>
    private static BaseTargetComputation For(ESpellTargetComputation computation) => computation switch
    {
        ESpellTargetComputation.ValidTiles => new ValidTilesTargetComputation(),
        ESpellTargetComputation.ValidTargetsInAoe => new ValidTargetsInAoeTargetComputation(),
        ESpellTargetComputation.Shove => new ShoveTargetComputation(),
        ESpellTargetComputation.ValidTargets => new ValidTargetsTargetComputation(),
        ESpellTargetComputation.ValidTargetsInOrientedAoe => new ValidTargetsInOrientedAoeTargetComputation(),
        ESpellTargetComputation.AllValidTargetsOnBoard => new AllValidTargetsOnBoardTargetComputation(),
        ESpellTargetComputation.ValidTargetsInOrientedAoeFromOrigin => new ValidTargetsInOrientedAoeFromOriginTargetComputation(),
        ESpellTargetComputation.ValidTargetsInAoeFromSource => new ValidTargetsInAoeFromSourceTargetComputation(),
        _ => throw new ArgumentOutOfRangeException(nameof(computation), computation, "No such computation of targets"),
    };
}
