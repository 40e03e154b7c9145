using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Spells.Effects;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Game.Match.Spells.Effects.Statuses;
using Fennow.Game.Match.Spells.Targeting.Computations;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects.Events;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Casting;

/// <summary>
/// What a cast would take from whom on the board as it is now. It follows the waves of the <see cref="CastPipeline"/> and
/// asks the effects and statuses that would work out the hits, but plays nothing.
/// </summary>
internal sealed class CastForecast
{
    private readonly IStatusModule statuses = GamePlayEngine.Module<IStatusModule>();
    private readonly ReceiveDamageEntitySystem damageSystem = GamePlayEngine.Module<IEntityModule>().EntitySystem<ReceiveDamageEntitySystem>();
    private readonly Dictionary<EntityId, int> losses = [];

    /// <summary>The stacks that the hits so far would have cost.</summary>
    private readonly Dictionary<CompositeStatus, int> usedStacks = [];

    /// <returns>The damage to each unit that would be hit, also by what is thrown back; 0 where a shield takes it all.</returns>
    public static Dictionary<EntityId, int> DamageOf(SpellId spellId, int[] targetTiles, EntityId casterId)
    {
        var forecast = new CastForecast();
        forecast.Cast(spellId, targetTiles, casterId);
        return forecast.losses;
    }

    /// <summary>Whether earlier hits would have left the status a stack.</summary>
    public bool HasStackOf(CompositeStatus status) => usedStacks.GetValueOrDefault(status) < status.Stack;

    public void UseUp(CompositeStatus status, int stacks) => usedStacks[status] = usedStacks.GetValueOrDefault(status) + stacks;

    public void Add(HitInfo hit)
    {
        hit.Forecast = this;
        var damage = damageSystem.Foresee(hit);

        // Whoever is destroyed loses what it has, whatever else has hit it.
        losses[hit.Target] = hit.InstantKill ? damage : losses.GetValueOrDefault(hit.Target) + damage;
    }

    private void Cast(SpellId spellId, int[] targetTiles, EntityId casterId)
    {
        var spell = GameEngine.Module<IDatabasesModule>().Spells[spellId];
        var wave = BaseTargetComputation.TargetsOf(spell, targetTiles, casterId);
        var additionalTargets = BaseAdditionalTargets.For(spell, casterId, wave);
        while (wave.Count > 0)
        {
            foreach (var target in wave)
            {
                foreach (var effect in spell.SpellEffects)
                {
                    Follow(spell, new SpellEffectArgs(effect, casterId, target, wave, spellId));
                }
            }

            wave = additionalTargets.ComputeSpellTargets(wave);
        }
    }

    private void Follow(SpellDefinition spell, SpellEffectArgs args)
    {
        switch (args.Data)
        {
            case RemoveStatusEffectData { RemoveAll: true, FromCaster: false }:
                foreach (var status in statuses.GetStatuses(args.Target.EntityId))
                {
                    UseUp(status, status.Stack);
                }

                break;
            case ApplyStatusEffectData given:
                CastByStatus(spell, given, args);
                break;
            default:
                if (args.Data.GetHandler().GetdamageDone(args) is { } hit)
                {
                    Add(hit);
                }

                break;
        }
    }

    /// <summary>Some statuses cast a spell around their owner the moment they are given, and a leap comes before that.</summary>
    private void CastByStatus(SpellDefinition spell, ApplyStatusEffectData given, SpellEffectArgs args)
    {
        var owner = given.ApplyOnSource ? args.Caster : args.Target.EntityId;
        foreach (var answer in GameEngine.Module<IDatabasesModule>().Status[given.StatusId].StatusEffectsData.OfType<OnStatusEffectData>())
        {
            if (answer is { ApplyOnAdded: true, Effect: EOnStatusEffectEvent.CastSpellOnOwnTile } && answer.HookStatusId == given.StatusId)
            {
                var hasLeapt = given.ApplyOnSource && spell.SpellEffects.Any(static effect => effect is TeleportEntityEffectData);
                Cast(answer.SpellId, [hasLeapt ? args.Target.TileTargeted : GamePlayEngine.Module<IGridModule>().GetEntityTile(owner)], owner);
            }
        }
    }
}
