using System.Collections;
using System.Numerics;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Spells.Targeting;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Shows a visual effect on each tile of an area in front of the caster, turned away from it; when it waits, on one after the other.</summary>
public sealed class PlayVfxOrientedAoeFromOriginEffectData : DayNightVfxEffectData<PlayVfxOrientedAoeFromOriginEffect>;

public sealed class PlayVfxOrientedAoeFromOriginEffect : TimedSpellEffect<PlayVfxOrientedAoeFromOriginEffectData>
{
    protected override IEnumerator Play(PlayVfxOrientedAoeFromOriginEffectData data, SpellEffectArgs args)
    {
        var spell = GameEngine.Module<IDatabasesModule>().Spells[args.SourceSpellId];
        var origin = TileOf(args.Caster) ?? args.Target.TileTargeted;
        var ahead = Grid.IndexToWorld(args.Target.TileTargeted) - Grid.IndexToWorld(origin);
        var turn = Vector3.UnitY * float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
        foreach (var tile in SpellArea.AheadOfCaster(spell, args.Target.TileTargeted, args.Caster))
        {
            var arguments = data.ArgumentsAt(StepsBetween(args.Target.TileTargeted, tile)) with { RotationOffset = data.VfxArguments.RotationOffset + turn };
            yield return data.WaitFor(Vfx.SpawnVfx(Grid.IndexToWorld(tile), data.ChooseVfx(), arguments));
        }
    }
}
