/*
 * Spawns one visual effect, either on a unit's visual or at a tile's world position, and yields
 * whatever the settings' WaitFor makes of it.
 */
using System.Collections;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Shows nothing for a unit that has left the board.</summary>
public sealed class PlayVfxEffect : TimedSpellEffect<PlayVfxEffectData>
{
    protected override IEnumerator Play(PlayVfxEffectData data, SpellEffectArgs args)
    {
        // A unit without a visual fails this test and falls through to the tile, which may be
        // missing too.
        if (data.ParentToEntity && data.EffectTarget != EEffectTarget.TargetTile && VisualOf(args.EntityOf(data.EffectTarget)) is { } visual)
        {
            yield return data.WaitFor(Vfx.SpawnVfx(visual.Object, data.ChooseVfx(), data.VfxArguments));
        }
        else if (TileOf(data.EffectTarget, args) is { } tile)
        {
            yield return data.WaitFor(Vfx.SpawnVfx(Grid.IndexToWorld(tile), data.ChooseVfx(), data.VfxArguments));
        }
    }
}
