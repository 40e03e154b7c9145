/*
 * Turns the definitions of spells and statuses into lines of numbers, reading the databases anew
 * on each call. A spell's lines are its ranges, its categories and then its effects. Each effect
 * describes itself and is handed this object, so one that applies a status can call back into
 * GetStatusInfos, which in turn asks that status's own effects.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Game.Match.Status;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Info;

/// <inheritdoc cref="ISpellInfoSystem"/>
public sealed class SpellInfoSystem(IDatabasesModule databases) : ISpellInfoSystem
{
    public List<SpellEffectInfo> GetSpellInfos(SpellId spellId)
    {
        var spell = databases.Spells[spellId];
        return [.. RangeLines(spell), .. CategoryLines(spell), .. EffectLines(spell)];
    }

    public List<SpellEffectInfo> GetSpellInfosNextLevel(SpellId spellId)
    {
        var card = GameEngine.Module<ICardModule>()[spellId.Card()];
        // The level comes from the card and not from the given id. A card at level 3 of 5 yields
        // the lines of level 4.
        var level = card.SpellDefinition.Level;
        return level >= GameEngine.Module<IGameBalancingModule>().GetMaxLevelForRarity(card.Rarity)
            ? []
            : GetSpellInfos(IdMapping.GetSpellId(IdMapping.GetBackendFromSpellId(spellId), level + 1));
    }

    public SpellEffectInfo[] GetStatusInfos(StatusDataId statusDataId)
    {
        var status = databases.Status[statusDataId];
        // Evaluated lazily: for Freeze and Stun, whose duration is the whole description, the
        // effects are never asked.
        var lines = status.StatusEffectsData.SelectMany(effect => effect.GetSpellEffectInfo(this));
        return status.StatusData.Category switch
        {
            EStatusCategory.Burn => [.. lines.Select(line => line.Type == ESpellInfoType.Damage ? line with { Type = ESpellInfoType.BurnDamage } : line)],
            EStatusCategory.Freeze => [new(ESpellInfoType.FreezeDuration, status.StatusData.Duration)],
            EStatusCategory.Stun => [new(ESpellInfoType.StunDuration, status.StatusData.Duration)],
            EStatusCategory.Shield => [new(ESpellInfoType.ShieldCharge, status.StatusData.StartingStack), .. lines],
            _ => [.. lines],
        };
    }

    /// <summary>
    /// A missing pattern and a range of 0 both give no line. A spell that casts itself on its
    /// caster hides its cast range but keeps its area.
    /// </summary>
    private IEnumerable<SpellEffectInfo> RangeLines(SpellDefinition spell)
    {
        if (!spell.AutoCastOnSelf && PatternOf(spell.CastPattern) is { RangeInfo: > 0 } range)
        {
            yield return new(ESpellInfoType.CastRange, range.RangeInfo);
        }

        if (PatternOf(spell.AoePattern) is { RangeInfo: > 0 } area)
        {
            yield return new(ESpellInfoType.AoeRange, area.RangeInfo);
        }
    }

    private List<SpellEffectInfo> CategoryLines(SpellDefinition spell)
    {
        var lines = spell.PowerCategory.HasFlag(EPowerCategory.TRAP) ? TrapLines(spell) : [];
        if (spell.PowerCategory.HasFlag(EPowerCategory.CURSE))
        {
            lines.Add(new(ESpellInfoType.Curse));
        }

        if (spell.PowerCategory.HasFlag(EPowerCategory.TRICK))
        {
            lines.Add(new(ESpellInfoType.Trick));
        }

        // For a shove, the range of the area pattern doubles as the number of steps. A range of 2
        // thus appears twice, as AoeRange 2 and as a movement of 2.
        if (spell.GetSpellEffectData<ShoveEntityEffectData>() is not null && PatternOf(spell.AoePattern) is { } steps)
        {
            lines.Add(new(steps.UseDiagonals ? ESpellInfoType.DiagonalMovement : ESpellInfoType.Movement, steps.RangeInfo));
        }

        return lines;
    }

    private List<SpellEffectInfo> TrapLines(SpellDefinition spell)
    {
        // Follows the laying effect to the trap it creates, and from there to the spell the trap
        // casts at the laying effect's level. If any link is missing, there are no trap lines at
        // all.
        if (spell.GetSpellEffectData<CreateEntityEffectData>() is not { } laying
            || databases.Entities[laying.ToCreateId] is not TrapDefinition trap
            || !databases.Spells.TryGetValue(trap.GetSpellToCast(laying.Level), out var trapSpell))
        {
            return [];
        }

        // A trap that goes with the day or the night lasts no fixed number of turns.
        SpellEffectInfo[] duration = trap.RemoveOnClockCycle == EClockCycle.None ? [new(ESpellInfoType.TrapDuration, trap.Duration)] : [];
        // Only the effects of the trap's spell are added, not its ranges or categories, so the
        // card shows the ranges of the laying spell alone.
        return [new(ESpellInfoType.Trap), .. duration, .. EffectLines(trapSpell)];
    }

    private IEnumerable<SpellEffectInfo> EffectLines(SpellDefinition spell) => spell.SpellEffects.SelectMany(effect => effect.GetSpellEffectInfo(this));

    /// <summary>
    /// The invalid id means no pattern and is answered with null before the database is asked.
    /// </summary>
    private GridPattern? PatternOf(GridPatternId id) => id == GridPatternId.Invalid ? null : databases.GridPaterns[id];
}
