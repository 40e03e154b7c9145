/*
 * Works out the day and night values of a unit's stat once the passive abilities of both players'
 * heroes are counted in. AddTo runs Change once per half of the clock, so both values are ready
 * whatever the time in the match. Change draws on EffectsOn, which yields just the effects that
 * reach the unit in that cycle, and then either swaps the range or stacks modifiers on the base
 * value. Nothing is stored between calls.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Status.Effects.Modifiers;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>What the passive abilities of both heroes make of a unit's numbers. No sign tells of them, so the numbers have to.</summary>
internal static class PassiveBonuses
{
    public static StatVisualData AddTo(StatVisualData stat, Entity unit) => stat with
    {
        DayValue = Change(stat.DayValue, stat.Stat, unit, EClockCycle.Day),
        NightValue = Change(stat.NightValue, stat.Stat, unit, EClockCycle.Night),
    };

    private static int Change(int value, ECharacterInfoType type, Entity unit, EClockCycle cycle)
    {
        // A range is not summed up: the first effect that replaces the hero's basic attack decides
        // it, through the cast pattern of the new attack's spell. Without one the given range
        // stays.
        var databases = GameEngine.Module<IDatabasesModule>();
        if (type == ECharacterInfoType.Range)
        {
            return EffectsOn(unit, cycle).OfType<ReplaceBaseAttackAbilityEffectData>().FirstOrDefault() is { } other
                ? databases.GridPaterns[databases.Spells[other.RangedAttack].CastPattern].RangeInfo
                : value;
        }

        // Types without a counterpart in StatOf come back unchanged.
        if (StatOf(type) is not { } stat)
        {
            return value;
        }

        // A throwaway LiveStat does the arithmetic, so the unit's own stats are not touched.
        var live = new LiveStat(new Stat { StatType = stat, DefaultValue = value });
        foreach (var change in EffectsOn(unit, cycle).OfType<ApplyStatusAbilityEffectData>()
            .SelectMany(given => databases.Status[given.Status].StatusEffectsData.OfType<StatsModifierStatusEffectData>())
            .Where(change => change.Stat == stat))
        {
            live.AddModifier(StatModifierId.Invalid, change.StatModifier);
        }

        return live.Value;
    }

    private static EStat? StatOf(ECharacterInfoType type) => type switch
    {
        ECharacterInfoType.Movement => EStat.MoveRange,
        ECharacterInfoType.Damage => EStat.AttackDamage,
        ECharacterInfoType.GuardZone => EStat.GuardRange,
        _ => null,
    };

    /// <summary>
    /// A passive with cycle None counts in both halves; one bound to Day changes DayValue and
    /// leaves NightValue as it was.
    /// </summary>
    private static IEnumerable<BaseAbilityEffectData> EffectsOn(Entity unit, EClockCycle cycle)
    {
        var players = GamePlayEngine.Module<IPlayerModule>();
        foreach (var player in new[] { players.GetLocalPlayerInfo(), players.GetRemotePlayerInfo() })
        {
            var passive = GamePlayEngine.Module<IInGameAbilityModule>().GetAbility(player, ESpellActivationType.Passive);
            if (passive is null || (passive.ClockCycle != EClockCycle.None && passive.ClockCycle != cycle))
            {
                continue;
            }

            foreach (var effect in passive.AbilityEffects)
            {
                // Status effects ask their own validation whether they reach the unit. Other
                // effects count just for the hero of the player who has the passive.
                if (effect is ApplyStatusAbilityEffectData given ? given.Validation.IsValid(player.PlayerId, unit)
                    : unit.Type == EEntityType.Hero && unit.OwnerId == player.PlayerId)
                {
                    yield return effect;
                }
            }
        }
    }
}
