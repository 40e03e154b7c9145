using System.Collections;
using System.Numerics;
using Fennow.Engine.World;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Pieces;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Lets something fly from one point to another.</summary>
public sealed class PlayVfxProjectileEffectData : SpellEffectData<PlayVfxProjectileEffect>
{
    public VfxId ProjectileVfx { get; init; } = VfxId.Invalid;

    public VfxId ImpactVfx { get; init; } = VfxId.Invalid;

    public EEffectTarget Origin { get; init; }

    public EEffectTarget Destination { get; init; }

    /// <summary>In seconds, when <see cref="UseSpeed"/> is off.</summary>
    public float TravelTime { get; init; }

    public float Speed { get; init; }

    public bool UseSpeed { get; init; }

    /// <summary>Straight instead of in an arc.</summary>
    public bool IsLinearTrajectory { get; init; }

    /// <summary>The point of the unit's figure from which it starts, such as "weapon".</summary>
    public string ProjectilChildName { get; init; } = "";

    public VfxArguments ProjectileArgs { get; init; } = new();

    public VfxArguments ImpactArgs { get; init; } = new();

    public bool WaitProjectileImpact { get; init; } = true;
}

/// <summary>Nothing flies from or to a unit that has left the board.</summary>
public sealed class PlayVfxProjectileEffect : TimedSpellEffect<PlayVfxProjectileEffectData>
{
    protected override IEnumerator Play(PlayVfxProjectileEffectData data, SpellEffectArgs args)
    {
        if (TileOf(data.Origin, args) is not { } from || TileOf(data.Destination, args) is not { } to)
        {
            yield break;
        }

        var start = VisualAt(data.Origin, args)?.Object.GetInChildren<Figure>()?.Point(data.ProjectilChildName) ?? Grid.IndexToWorld(from);
        var end = VisualAt(data.Destination, args)?.Transform.Position ?? Grid.IndexToWorld(to);
        var turn = Rotations.ToDegrees(Rotations.Look((end - start) with { Y = 0 }));
        var projectile = Vfx.SpawnVfx(start, data.ProjectileVfx, data.ProjectileArgs with { RotationOffset = data.ProjectileArgs.RotationOffset + turn });
        yield return projectile.UntilReady();

        var flight = GamePlayEngine.CoroutineRunner(Fly(data, projectile, end, FlightTime(data, from, to)));
        if (data.WaitProjectileImpact)
        {
            yield return flight;
        }
    }

    private static EntityVisual? VisualAt(EEffectTarget place, SpellEffectArgs args) => place == EEffectTarget.TargetTile ? null : VisualOf(args.EntityOf(place));

    /// <summary>By tiles, not by where weapon and target are drawn: the hits of a volley fall in the same order on both clients.</summary>
    private static float FlightTime(PlayVfxProjectileEffectData data, int from, int to) =>
        data.UseSpeed ? MathF.Sqrt(Grid.Pathfinder.GetDistanceBetweenTiles(from, to)) / Math.Max(data.Speed, 1) : data.TravelTime;

    private static IEnumerator Fly(PlayVfxProjectileEffectData data, VfxObject projectile, Vector3 target, float seconds)
    {
        var start = projectile.Transform.Position;
        var end = data.IsLinearTrajectory ? target with { Y = start.Y } : target;
        yield return Progress.Over(seconds, fraction =>
        {
            var arc = data.IsLinearTrajectory ? 0 : 4 * fraction * (1 - fraction);
            projectile.Transform.Position = Vector3.Lerp(start, end, fraction) + arc * Vector3.UnitY;
        });
        GamePlayEngine.CoroutineRunner(Vanish(projectile));
        if (data.ImpactVfx != VfxId.Invalid)
        {
            // On the ground, like every effect on a unit: however high the weapon was held.
            Vfx.SpawnVfx(target, data.ImpactVfx, data.ImpactArgs);
        }
    }

    /// <summary>It stays until what it sets off can be seen: an effect takes two frames to appear.</summary>
    private static IEnumerator Vanish(VfxObject projectile)
    {
        yield return null;
        yield return null;
        projectile.Dispose();
    }
}
