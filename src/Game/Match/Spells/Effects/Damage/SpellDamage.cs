using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>How the effects that hurt and heal work out their amounts, and hand them to the entity systems.</summary>
internal static class SpellDamage
{
    private static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    private static IStatsModule Stats => GamePlayEngine.Module<IStatsModule>();

    public static int StatOf(EntityId id, EStat stat) => Stats.GetStatValue(Entities.GetEntity(id).StatsPackId, stat);

    /// <summary>The caster's spell multiplier works on the spell's own damage, not on the bonus. Fractions are dropped.</summary>
    public static int Multiplied(EntityId caster, int damage, int bonus)
    {
        // Beyond its attack a hireling only strikes for a card that lies on it, and the hero has played that.
        var entity = Entities.GetEntity(caster);
        var player = entity.Type == EEntityType.Hireling ? Entities.GetPlayerHero(entity.OwnerId) : entity;
        var multiplier = Stats.GetStatsPack(player.StatsPackId) is null ? 1 : Stats.GetStatValue(player.StatsPackId, EStat.SpellDamageMultiplier) / 100f;
        return (int)(bonus + multiplier * damage);
    }

    public static void Heal(SpellEffectArgs args, EntityId target, int heal, EEffectNumberType healType = EEffectNumberType.FixedValue) =>
        Entities.EntitySystem<ReceiveHealingEntitySystem>().ReceiveHealing(
            new HealInfo { Source = args.Caster, Target = target, Heal = heal, HealType = healType, SpellId = args.SourceSpellId });
}
