/*
 * Casts the spell with the hero as both caster and target, and waits for the cast.
 */
using System.Collections;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Board;

namespace Fennow.Game.Match.Spells.Abilities;

/// <inheritdoc cref="AutoCastSpellAbilityEffectData"/>
internal sealed class AutoCastSpellAbilityEffect(AutoCastSpellAbilityEffectData data) : BaseAbilityEffect
{
    protected override IEnumerator ApplyEffect_internal(AbilityEffectArgs args)
    {
        var grid = GamePlayEngine.Module<IGridModule>();
        var hero = Entities.GetPlayerHero(args.Owner).Id;
        // A resynchronisation, a cycle of None or a hero off the board casts nothing.
        if (args is { IsResynch: false, NextClockCycle: not EClockCycle.None } && grid.IsOnBoard(hero))
        {
            yield return GamePlayEngine.Module<ISpellModule>().Cast(data.Spell, [new SpellTarget(grid.GetEntityTile(hero), hero)], hero);
        }
    }
}
