/*
 * Both Cast overloads hand their body to Start, which wraps it in one coroutine: the caster's
 * statuses answer first, then the cast is announced, then OnTiles or OnTargets plays. Both of
 * these end in PlayWaves, which calls Play once per wave until BaseAdditionalTargets returns an
 * empty one. The running count spans all casts, while what belongs to one cast travels in its
 * RunningCast.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Spells.Effects;
using Fennow.Game.Match.Spells.Targeting.Computations;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Casting;

/// <summary>
/// Runs casts: the caster's statuses, the spell's sequence, its base effects on each aimed tile, then its effects on wave
/// after wave of targets. The targets of a wave play side by side, the effects of one target one after the other.
/// </summary>
internal sealed class CastPipeline
{
    /// <summary>
    /// A count and not a flag, because casts can overlap: when one of two ends, 1 is left and
    /// IsCasting stays true.
    /// </summary>
    private int runningCasts;

    public UEventHandler<SpellId, EntityId> SpellCast { get; } = new();

    public bool IsCasting => runningCasts > 0;

    public FrameTask Cast(SpellId spellId, int[] targetTiles, EntityId casterId) => Start(spellId, casterId, cast => OnTiles(cast, targetTiles));

    /// <summary>
    /// Takes targets that are already chosen, so it skips the opening sequence and plays the base
    /// effects on those targets instead of on bare tiles.
    /// </summary>
    public FrameTask Cast(SpellId spellId, IReadOnlyList<SpellTarget> targets, EntityId casterId) => Start(spellId, casterId, cast => OnTargets(cast, targets));

    private static IEnumerator OnTiles(RunningCast cast, int[] tiles)
    {
        if (cast.Spell.OnCastSequence != SequenceId.Invalid)
        {
            yield return GamePlayEngine.Module<IScriptedSequenceModule>().Execute(cast.Spell.OnCastSequence, cast.Caster, tiles);
        }

        yield return Play(cast, cast.Spell.BaseSpellEffects, [.. tiles.Select(tile => new SpellTarget(tile))]);

        // Only now: what the base effects changed on the board counts.
        yield return PlayWaves(cast, BaseTargetComputation.TargetsOf(cast.Spell, tiles, cast.Caster));
    }

    private static IEnumerator OnTargets(RunningCast cast, IReadOnlyList<SpellTarget> targets)
    {
        yield return Play(cast, cast.Spell.BaseSpellEffects, targets);
        yield return PlayWaves(cast, targets);
    }

    private static IEnumerator PlayWaves(RunningCast cast, IReadOnlyList<SpellTarget> wave)
    {
        var additionalTargets = BaseAdditionalTargets.For(cast.Spell, cast.Caster, wave);
        while (wave.Count > 0)
        {
            yield return Play(cast, cast.Spell.SpellEffects, wave);
            // Asked only after the wave has played, so a chain jumps from where its targets stand
            // by then. A ricochet with one first target remembers 2 entities, jumps once to make
            // 3, then gets no more jumps and returns the empty wave that ends the loop.
            wave = additionalTargets.ComputeSpellTargets(wave);
        }
    }

    private static IEnumerator Play(RunningCast cast, IReadOnlyList<BaseSpellEffectData> effects, IReadOnlyList<SpellTarget> targets)
    {
        // Filling the array starts the coroutine of every target before the first wait. A lazy
        // query would start each one only after the one before it had finished.
        FrameTask[] tasks = [.. targets.Select(target => GamePlayEngine.CoroutineRunner(PlayOn(target)))];
        foreach (var task in tasks)
        {
            yield return task;
        }

        IEnumerator PlayOn(SpellTarget target)
        {
            foreach (var effect in effects)
            {
                yield return effect.GetHandler().ApplyEffect(new SpellEffectArgs(effect, cast.Caster, target, targets, cast.SpellId));
            }
        }
    }

    private FrameTask Start(SpellId spellId, EntityId casterId, Func<RunningCast, IEnumerator> play)
    {
        return GamePlayEngine.CoroutineRunner(Run());

        IEnumerator Run()
        {
            runningCasts++;
            try
            {
                yield return GamePlayEngine.Module<IStatusModule>().EntityCastSpell(casterId, spellId);
                var cast = new RunningCast(spellId, GameEngine.Module<IDatabasesModule>().Spells[spellId], casterId);
                Announce(cast);
                yield return play(cast);
            }
            finally
            {
                // Runs also when a step throws, so a failed cast does not leave IsCasting stuck on
                // true.
                runningCasts--;
            }
        }
    }

    private void Announce(RunningCast cast)
    {
        GameEngine.Module<ISfxModule>().RaiseCastEvent(GamePlayEngine.Module<IEntityModule>().GetEntity(cast.Caster).DefinitionId, cast.SpellId);
        SpellCast.RaiseSafely(cast.SpellId, cast.Caster);
    }

    private sealed record RunningCast(SpellId SpellId, SpellDefinition Spell, EntityId Caster);
}
