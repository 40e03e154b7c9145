/*
 * Names the spell and makes the handler that casts it. The handler has no removal of its own, so
 * the end of the half undoes nothing.
 */
using System.Collections;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>Lets the hero cast a spell on itself whenever the half of the day begins.</summary>
public sealed class AutoCastSpellAbilityEffectData : BaseAbilityEffectData
{
    public SpellId Spell { get; init; } = SpellId.Invalid;

    public override BaseAbilityEffect GetHandler() => new AutoCastSpellAbilityEffect(this);
}

internal sealed class AutoCastSpellAbilityEffect(AutoCastSpellAbilityEffectData data) : BaseAbilityEffect
{
    protected override IEnumerator ApplyEffect_internal(AbilityEffectArgs args)
    {
        var grid = GamePlayEngine.Module<IGridModule>();
        var hero = Entities.GetPlayerHero(args.Owner).Id;
        // Effects are also applied at each turn and spawn, with IsResynch set; without this test
        // the hero would cast then too.
        if (args is { IsResynch: false, NextClockCycle: not EClockCycle.None } && grid.IsOnBoard(hero))
        {
            yield return GamePlayEngine.Module<ISpellModule>().Cast(data.Spell, [new SpellTarget(grid.GetEntityTile(hero), hero)], hero);
        }
    }
}
