using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects.Modifiers;
using Fennow.Game.Presentation.FloatingTexts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>How the effects that hurt, heal and change mana work out their amounts, and whom they hand them to.</summary>
internal static class SpellDamage
{
    private static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    private static IStatsModule Stats => GamePlayEngine.Module<IStatsModule>();

    public static int StatOf(EntityId id, EStat stat) => Stats.GetStatValue(Entities.GetEntity(id).StatsPackId, stat);

    /// <summary>The caster's spell multiplier works on the spell's own damage, not on the bonus. Fractions are dropped.</summary>
    /// <param name="isLater">It will strike in the enemy's turn, without what lasts for this turn alone.</param>
    public static int Multiplied(EntityId caster, int damage, int bonus, bool isLater = false)
    {
        var hasStats = Stats.GetStatsPack(Entities.GetEntity(caster).StatsPackId) is not null;
        var percentage = hasStats ? StatOf(caster, EStat.SpellDamageMultiplier) - (isLater ? PassingBoostOf(caster) : 0) : 100;
        return (int)(bonus + percentage / 100f * damage);
    }

    public static void Heal(SpellEffectArgs args, EntityId target, int heal, EEffectNumberType healType = EEffectNumberType.FixedValue) =>
        Entities.EntitySystem<ReceiveHealingEntitySystem>().ReceiveHealing(
            new HealInfo { Source = args.Caster, Target = target, Heal = heal, HealType = healType, SpellId = args.SourceSpellId });

    /// <summary>For the owner of the unit, over which the change is shown.</summary>
    public static void ChangeMana(EntityId unit, int change)
    {
        GamePlayEngine.Module<IManaModule>().AddMana(Entities.GetPlayerId(unit), change);
        GamePlayEngine.Module<IFloatingTextModule>().AddFloatingText(unit, $"{change:+0;-0}", FloatingTextType.Mana);
    }

    public static bool IsHurt(EntityId unit) => Stats.GetStatInfo(Entities.GetEntity(unit).StatsPackId, EStat.HitPoints) is var life && life.Value < life.Max;

    private static int PassingBoostOf(EntityId hero) => GamePlayEngine.Module<IStatusModule>().GetStatuses(hero)
        .Where(static status => status.Data is { HasDuration: true, Duration: 1 })
        .SelectMany(static status => status.Definition.StatusEffectsData.OfType<StatsModifierStatusEffectData>())
        .Where(static effect => effect.Stat == EStat.SpellDamageMultiplier)
        .Sum(static effect => (int)effect.StatModifier.ModifierValue);
}
