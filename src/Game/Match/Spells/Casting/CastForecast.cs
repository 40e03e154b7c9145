using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Spells.Effects;
using Fennow.Game.Match.Spells.Targeting.Computations;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Casting;

/// <summary>
/// What a cast would take from whom on the board as it is now. It follows the waves of the <see cref="CastPipeline"/> and
/// asks the effects and statuses that would work out the hits, but plays nothing.
/// </summary>
internal static class CastForecast
{
    /// <returns>The damage to each unit that would be hit; 0 where a shield takes it all.</returns>
    public static Dictionary<EntityId, int> DamageOf(SpellId spellId, int[] targetTiles, EntityId casterId)
    {
        var spell = GameEngine.Module<IDatabasesModule>().Spells[spellId];
        var damageSystem = GamePlayEngine.Module<IEntityModule>().EntitySystem<ReceiveDamageEntitySystem>();
        Dictionary<EntityId, int> losses = [];
        var wave = BaseTargetComputation.TargetsOf(spell, targetTiles, casterId);
        var additionalTargets = BaseAdditionalTargets.For(spell, casterId, wave);
        while (wave.Count > 0)
        {
            foreach (var target in wave)
            {
                foreach (var effect in spell.SpellEffects)
                {
                    if (effect.GetHandler().GetdamageDone(new SpellEffectArgs(effect, casterId, target, wave, spellId)) is { } hit)
                    {
                        losses[hit.Target] = losses.GetValueOrDefault(hit.Target) + damageSystem.Foresee(hit);
                    }
                }
            }

            wave = additionalTargets.ComputeSpellTargets(wave);
        }

        return losses;
    }
}
