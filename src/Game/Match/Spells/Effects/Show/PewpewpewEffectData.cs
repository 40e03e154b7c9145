/*
 * Builds a volley from the projectile effect's own handler: Play picks a target for each shot,
 * adds the shot's coroutine to one group and yields that group. Aimed is asked first, and Stray
 * fills in where it returns null.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Fires four shots at the targets, or wildly around where targets are missing.</summary>
public sealed class PewpewpewEffectData : SpellEffectData<PewpewpewEffect>
{
    public PlayVfxProjectileEffectData ProjectileEffectData { get; init; } = new();

    public GridPatternId GridPatternId { get; init; } = GridPatternId.Invalid;
}

/// <summary>Fires all shots at once and waits for them. Each client draws the stray ones for itself: they hit nobody.</summary>
public sealed class PewpewpewEffect : TimedSpellEffect<PewpewpewEffectData>
{
    private const int Shots = 4;

    protected override IEnumerator Play(PewpewpewEffectData data, SpellEffectArgs args)
    {
        if (TileOf(args.Caster) is not { } casterTile)
        {
            yield break;
        }

        var around = GamePlayEngine.Module<ISpellModule>().GetSpellArea(data.GridPatternId, needLineOfSight: false, casterTile, args.Caster);
        var volley = new CoroutineGroup(GamePlayEngine.CoroutineRunner);
        for (var shot = 0; shot < Shots; shot++)
        {
            // With two usable targets, shots 0 and 1 are aimed and shots 2 and 3 go astray. A shot
            // with neither a target nor a tile around is dropped.
            if ((Aimed(shot, args) ?? Stray(around)) is { } target)
            {
                volley.Add(data.ProjectileEffectData.GetHandler().ApplyEffect(args with { Data = data.ProjectileEffectData, Target = target }));
            }
        }

        yield return volley;
    }

    /// <summary>
    /// Refuses the caster as a target, and a unit no longer on the board. The tile is looked up
    /// afresh, so the shot goes to where the unit stands now.
    /// </summary>
    private static SpellTarget? Aimed(int shot, SpellEffectArgs args) =>
        shot < args.PossibleTargets.Count && args.PossibleTargets[shot].EntityId is var id && id != args.Caster && TileOf(id) is { } tile
            ? new SpellTarget(tile, id)
            : null;

    /// <summary>
    /// An empty area has no tile to pick, so it gives null instead of an index out of range.
    /// </summary>
    private static SpellTarget? Stray(int[] tiles) => tiles.Length > 0 ? new SpellTarget(tiles[GameEngine.Platform.CosmeticRandom.Next(tiles.Length)]) : null;
}
