using Fennow.Game.Core.Collections;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>The hero casts a card: a heal when it is hurt, else one that strengthens or reaches a preferred piece, else any.</summary>
public sealed class CastSpellAiBehaviour : AiBehaviour
{
    public bool UseHealSpell { get; init; } = true;

    /// <summary>The hero is hurt when it lacks more than this fraction of its hit points.</summary>
    public float HealingTreshold { get; init; } = 0.4f;

    public IReadOnlyList<EEntityType> FocusOn { get; init; } = [];

    public CastLimitation CastLimitation { get; init; } = new();

    protected override string Title => "AI Cast SPELL Behaviour";

    public override bool EvaluateCanExecuteBehavior(AiUnit unit) => unit.IsHero && !IsCastBlockedByLimitation(unit) && GetChoices(unit).Count > 0;

    public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit)
    {
        var spell = GetChoices(unit).Draw();
        return new AiBehaviorInfo(EBehaviourType.CastSpell, unit.Id, GetTile(unit, spell), spell);
    }

    public override void ExecuteBehaviour(AiUnit unit, AiBehaviorInfo info, RegisterActionDelegate registerAction)
    {
        unit.Blackboard.SpellCastDoneThisTurn++;
        base.ExecuteBehaviour(unit, info, registerAction);
    }

    /// <summary>A heal goes to the hero, a trap to where a preferred piece comes next, all else where chance wants it.</summary>
    private int GetTile(AiUnit unit, SpellId spell)
    {
        var tiles = unit.GetPossibleTile(spell);
        return AiUnit.IsHeal(spell) && tiles.Contains(unit.Tile) ? unit.Tile : AiUnit.IsTrap(spell) ? unit.AimTrap(spell, FocusOn) : tiles.Draw();
    }

    private bool IsCastBlockedByLimitation(AiUnit unit) =>
        CastLimitation.UseCastLimitation && (unit.Blackboard.SpellCastDoneThisTurn >= CastLimitation.Max || !Passes(CastLimitation.CastChance));

    /// <summary>Also a scratch is worth a heal when nothing else can be cast and the next turn's mana would run over.</summary>
    private bool IsHeroNeedHeal(AiUnit unit, bool hasOtherSpells)
    {
        var (stats, mana) = (GamePlayEngine.Module<IStatsModule>(), GamePlayEngine.Module<IManaModule>());
        var most = stats.GetStatInfo(unit.Entity.StatsPackId, EStat.HitPoints).Max;
        var threshold = hasOtherSpells || mana.ManaOf(unit.Owner) < mana.TotalMana ? HealingTreshold : 0;
        return threshold < (most - stats.GetStatValue(unit.Entity.StatsPackId, EStat.HitPoints)) / (float)most;
    }

    /// <summary>
    /// The heals of a hurt hero that has some; otherwise all but the heals. A card stands here once for each preferred piece that it
    /// reaches, and is drawn that much more often. A trap waits until the hero has moved, as the enemies' ways lead to where it then
    /// stands.
    /// </summary>
    private List<SpellId> GetChoices(AiUnit unit)
    {
        var isOnItsWay = unit.Orders.CanMove && unit.EnemyHero is { } enemy && unit.Orders.FindPath(enemy.Origin).Length > 1;
        var castable = unit.CastableSpells.Where(spell => !(isOnItsWay && AiUnit.IsTrap(spell))).ToLookup(AiUnit.IsHeal);
        var choices = castable[UseHealSpell && castable.Contains(true) && IsHeroNeedHeal(unit, hasOtherSpells: castable.Contains(false))];
        List<SpellId> preferred = [.. choices.SelectMany(spell => Enumerable.Repeat(spell, WeightOf(unit, spell)))];
        return preferred.Count > 0 ? preferred : [.. choices];
    }

    private int WeightOf(AiUnit unit, SpellId spell)
    {
        var entities = GamePlayEngine.Module<IEntityModule>();
        return AiUnit.DefinitionOf(spell).PowerCategory is EPowerCategory.BUFF or EPowerCategory.HEAL
            ? 1
            : unit.GetPossibleTile(spell).SelectMany(GamePlayEngine.Module<IGridModule>().GetEntitiesOnTile).Count(id => FocusOn.Contains(entities.GetEntity(id).Type));
    }
}
