/*
 * Shows a visual effect on each tile that the target computation finds in front of the caster for
 * the source spell and the aimed tile.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Spells.Targeting.Computations;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <inheritdoc cref="PlayVfxOrientedAoeFromOriginEffectData"/>
public sealed class PlayVfxOrientedAoeFromOriginEffect : TimedSpellEffect<PlayVfxOrientedAoeFromOriginEffectData>
{
    protected override IEnumerator Play(PlayVfxOrientedAoeFromOriginEffectData data, SpellEffectArgs args)
    {
        var spell = GameEngine.Module<IDatabasesModule>().Spells[args.SourceSpellId];
        foreach (var tile in ValidTargetsInOrientedAoeFromOriginTargetComputation.AreaInFront(spell, args.Target.TileTargeted, args.Caster))
        {
            // The wait sits inside the loop, so a tile's effect is spawned only once the wait for
            // the one before is over.
            yield return data.WaitFor(Vfx.SpawnVfx(Grid.IndexToWorld(tile), data.ChooseVfx(), data.VfxArguments));
        }
    }
}
