/*
 * Shows one link of a chain, played once per target. A target standing on the aimed tile gets the
 * main effect and a pause; any other gets a beam that grows from the aimed tile to it, followed by
 * the secondary effect at its end. The target's tile is read once at the start, so the beam does
 * not follow a unit that moves meanwhile.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Tasks;
using Fennow.Engine.World;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Shows a beam from the aimed tile to the target.</summary>
public sealed class PlayVfxLinkEffectData : SpellEffectData<PlayVfxLinkEffect>
{
    /// <summary>On the aimed tile.</summary>
    public VfxId MainVfx { get; init; } = VfxId.Invalid;

    public VfxId LinkVfx { get; init; } = VfxId.Invalid;

    /// <summary>Where the beam ends.</summary>
    public VfxId SecondaryVfx { get; init; } = VfxId.Invalid;

    /// <summary>
    /// In seconds; used only when the target stands on the aimed tile.
    /// </summary>
    public float FirstLinkDelay { get; init; } = 1;

    public float LinkDuration { get; init; } = 1;

    public VfxArguments MainVfxArguments { get; init; } = new();

    public VfxArguments LinkVfxArguments { get; init; } = new();

    public VfxArguments SecondaryVfxArguments { get; init; } = new();
}

/// <summary>Strikes a chain's first target, and grows a beam to each further one.</summary>
public sealed class PlayVfxLinkEffect : TimedSpellEffect<PlayVfxLinkEffectData>
{
    /// <summary>The beam ends inside its target, not at its feet.</summary>
    private const float Overshoot = 0.5f;

    protected override IEnumerator Play(PlayVfxLinkEffectData data, SpellEffectArgs args)
    {
        if (TileOf(args.Target.EntityId) is not { } endTile)
        {
            yield break;
        }

        var (start, end) = (Grid.IndexToWorld(args.Target.TileTargeted), Grid.IndexToWorld(endTile));
        // Leaving here also keeps the beam code from getting two equal points, which would give it
        // no direction to look in.
        if (endTile == args.Target.TileTargeted)
        {
            Vfx.SpawnVfx(end, data.MainVfx, data.MainVfxArguments);
            yield return new WaitForSeconds(data.FirstLinkDelay);
            yield break;
        }

        var beam = Vfx.SpawnVfx(start, data.LinkVfx, data.LinkVfxArguments);
        // The beam's transform is touched only after this wait.
        yield return beam.UntilReady();
        beam.Transform.Rotation = Rotations.Look(end - start);
        var length = Vector3.Distance(start, end) + Overshoot;
        // The beam grows along its own Z axis, which the rotation has turned to the target. With
        // tiles 3 apart the length is 3.5, so halfway through the Z scale is 1.75.
        yield return Progress.Over(data.LinkDuration, fraction => beam.Transform.LocalScale = new Vector3(1, 1, fraction * length));
        beam.Dispose();
        Vfx.SpawnVfx(end, data.SecondaryVfx, data.SecondaryVfxArguments);
    }
}
