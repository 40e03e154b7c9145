/*
 * Holds the settings of a visual effect and the handler that shows it. Play first decides whether
 * this client and this target show anything, then Spawn picks the place: the unit's visual if the
 * effect is to follow it, otherwise one tile or a whole area around it. Spawn returns a finished
 * array, so all effects of an area start together and only the waiting goes through them one by
 * one.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Presentation.Effects;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Shows a visual effect at a unit or on the aimed tile.</summary>
public sealed class PlayVfxEffectData : DayNightVfxEffectData<PlayVfxEffect>
{
    public EEffectTarget EffectTarget { get; init; }

    /// <summary>Moves with the unit.</summary>
    public bool ParentToEntity { get; init; }

    public EVfxArea Area { get; init; }

    /// <summary>Only the caster's own player sees it.</summary>
    public bool IsSecret { get; init; }

    /// <summary>Shown for the first of several aimed tiles or targets alone.</summary>
    public bool IsOncePerCast { get; init; }
}

/// <summary>Shows nothing for a unit that has left the board.</summary>
public sealed class PlayVfxEffect : TimedSpellEffect<PlayVfxEffectData>
{
    protected override IEnumerator Play(PlayVfxEffectData data, SpellEffectArgs args)
    {
        // The local player is compared on each client, so a secret effect is skipped on one and
        // shown on the other.
        if ((data.IsSecret && OwnerOf(args.Caster) != GamePlayEngine.Module<IPlayerModule>().LocalPlayerId)
            || (data.IsOncePerCast && args.Target != args.PossibleTargets[0]))
        {
            yield break;
        }

        foreach (var vfx in Spawn(data, args))
        {
            yield return data.WaitFor(vfx);
        }
    }

    private static VfxObject[] Spawn(PlayVfxEffectData data, SpellEffectArgs args)
    {
        if (data.ParentToEntity && data.EffectTarget != EEffectTarget.TargetTile && VisualOf(args.EntityOf(data.EffectTarget)) is { } visual)
        {
            return [Vfx.SpawnVfx(visual.Object, data.ChooseVfx(), data.VfxArguments)];
        }

        // Also reached when the effect should follow a unit but that unit has no visual.
        if (TileOf(data.EffectTarget, args) is not { } middle)
        {
            return [];
        }

        // EachTile spawns one effect per tile, with arguments chosen by its steps from the middle.
        // Fitted stretches a single effect: a reach of 1 gives 1.5 / 1.5, the unchanged scale, and
        // a reach of 2 gives 2.5 / 1.5, about 1.67 times it.
        return data.Area switch
        {
            EVfxArea.EachTile => [.. Area().Select(tile => On(tile, data.ArgumentsAt(StepsBetween(middle, tile))))],
            EVfxArea.Fitted => [On(middle, data.VfxArguments with { Scale = data.VfxArguments.Scale * (Reach() + 0.5f) / 1.5f })],
            _ => [On(middle, data.VfxArguments)],
        };

        VfxObject On(int tile, VfxArguments arguments) => Vfx.SpawnVfx(Grid.IndexToWorld(tile), data.ChooseVfx(), arguments);

        // The middle is appended because Max throws on an empty sequence, and an area may hold no
        // tiles.
        int Reach() => Area().Append(middle).Max(tile => StepsBetween(middle, tile));

        int[] Area() => SpellArea.Around(GameEngine.Module<IDatabasesModule>().Spells[args.SourceSpellId], middle, args.Caster);
    }
}
