using Fennow.Game.Match.Board;
using Fennow.Game.Match.Spells.Targeting.Computations;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Casting;

/// <summary>Jumps from each target to every valid piece that it sees within the spell's area. Nobody is hit twice, the caster never.</summary>
internal class ChainAdditionalTargets(SpellDefinition spell, EntityId casterId, IReadOnlyList<SpellTarget> firstWave) : BaseAdditionalTargets
{
    /// <summary>The caster, then all who have been hit.</summary>
    protected List<EntityId> PreviousTargets { get; } = [casterId, .. firstWave.Select(target => target.EntityId)];

    protected virtual int JumpsFromNextTarget => int.MaxValue;

    public sealed override List<SpellTarget> ComputeSpellTargets(IReadOnlyList<SpellTarget> currentTargets)
    {
        var grid = GamePlayEngine.Module<IGridModule>();
        List<SpellTarget> wave = [];
        foreach (var previous in currentTargets.Where(target => grid.IsOnBoard(target.EntityId)))
        {
            var origin = grid.GetEntityTile(previous.EntityId);
            var area = GamePlayEngine.Module<ISpellModule>().GetSpellArea(spell.AoePattern, needLineOfSight: true, origin, casterId);
            List<EntityId> reached =
                [.. BaseTargetComputation.GetAvailableTargetsInArea(spell.Validation, area, casterId).Except(PreviousTargets).Take(JumpsFromNextTarget)];
            PreviousTargets.AddRange(reached);
            wave.AddRange(reached.Select(id => new SpellTarget(origin, id)));
        }

        return wave;
    }
}
