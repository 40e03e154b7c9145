using Fennow.Game.Core.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Effects.Damage;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>The hero casts a card where it does most: a heal when it is hurt, else one that strengthens or reaches a preferred piece, else any.</summary>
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
        var (spell, tiles) = GetChoices(unit).Draw();
        return new AiBehaviorInfo(EBehaviourType.CastSpell, unit.Id, AiUnit.IsTrap(spell) ? unit.AimTrap(spell, FocusOn) : tiles.Draw(), spell);
    }

    public override void ExecuteBehaviour(AiUnit unit, AiBehaviorInfo info, RegisterActionDelegate registerAction)
    {
        unit.Blackboard.SpellCastDoneThisTurn++;
        GameEngine.Platform.Log.Info($"<color=magenta>AI is casting a SPELL:</color> {CardModule.CardName(info.SpellToCast)}\n"
            + $"entityId {unit.Id} targetTile {info.TargetTile}\n\ncastable spells available:\n{unit.CastableSpells.Select(CardModule.CardName).Print()}\n");
        base.ExecuteBehaviour(unit, info, registerAction);
    }

    /// <summary>
    /// The tiles that are equally good for a card. A heal goes to the hero, and so does a shield when it is hurt. Some cards are cast also
    /// where they have no worth that could be counted.
    /// </summary>
    private static IReadOnlyList<int> GetTiles(AiUnit unit, SpellId spell)
    {
        var tiles = unit.GetPossibleTile(spell);
        if (AiUnit.IsTrap(spell))
        {
            return tiles;
        }

        var isForSelf = AiUnit.IsHeal(spell) || (AiUnit.DefinitionOf(spell).PowerCategory == EPowerCategory.BUFF && SpellDamage.IsHurt(unit.Id));
        if (isForSelf && tiles.Contains(unit.Tile))
        {
            return [unit.Tile];
        }

        var best = tiles.Distinct().GroupBy(tile => Worth.Of(unit, spell, tile)).MaxBy(static group => group.Key)!;
        var isWorthIt = best.Key == 0
            ? ServesAnyway(AiUnit.DefinitionOf(spell))
            : best.Key >= Worth.LeastOfCard || (best.Key > 0 && IsManaFull(unit));
        return isWorthIt ? [.. best] : [];
    }

    /// <summary>An attack that a shield takes whole does not, nor a utility that heals nobody, unless it turns the day.</summary>
    private static bool ServesAnyway(SpellDefinition card) => card.PowerCategory == EPowerCategory.UTILITY
        ? card.GetSpellEffectData<ApplyHealingEffectData>() is null || card.GetSpellEffectData<ModifyTimeEffectData>() is not null
        : !card.PowerCategory.HasFlag(EPowerCategory.ATTACK);

    private static bool IsManaFull(AiUnit unit) => GamePlayEngine.Module<IManaModule>() is var mana && mana.ManaOf(unit.Owner) >= mana.TotalMana;

    private bool IsCastBlockedByLimitation(AiUnit unit) =>
        CastLimitation.UseCastLimitation && (unit.Blackboard.SpellCastDoneThisTurn >= CastLimitation.Max || !Passes(CastLimitation.CastChance));

    /// <summary>Also a scratch is worth a heal when nothing else can be cast and the next turn's mana would run over.</summary>
    private bool IsHeroNeedHeal(AiUnit unit, bool hasOtherSpells)
    {
        var stats = GamePlayEngine.Module<IStatsModule>();
        var most = stats.GetStatInfo(unit.Entity.StatsPackId, EStat.HitPoints).Max;
        var threshold = hasOtherSpells || !IsManaFull(unit) ? HealingTreshold : 0;
        return threshold < (most - stats.GetStatValue(unit.Entity.StatsPackId, EStat.HitPoints)) / (float)most;
    }

    /// <summary>
    /// The heals of a hurt hero that has some; otherwise all but the heals, each with the tiles for it. A card stands here once for
    /// each preferred piece at which it may be aimed, and is drawn that much more often. A trap waits until the hero has moved, as the
    /// enemies' ways lead to where it then stands.
    /// </summary>
    private List<(SpellId Spell, IReadOnlyList<int> Tiles)> GetChoices(AiUnit unit)
    {
        var isOnItsWay = unit.Orders.CanMove && unit.EnemyHero is { } enemy && unit.Orders.FindPath(enemy.Origin).Length > 1;
        var castable = unit.CastableSpells.Where(spell => !(isOnItsWay && AiUnit.IsTrap(spell)))
            .Select(spell => (Spell: spell, Tiles: GetTiles(unit, spell)))
            .Where(static choice => choice.Tiles.Count > 0)
            .ToLookup(static choice => AiUnit.IsHeal(choice.Spell));
        var choices = castable[UseHealSpell && castable.Contains(true) && IsHeroNeedHeal(unit, hasOtherSpells: castable.Contains(false))];
        List<(SpellId, IReadOnlyList<int>)> preferred = [.. choices.SelectMany(choice => Enumerable.Repeat(choice, WeightOf(choice.Spell, choice.Tiles)))];
        return preferred.Count > 0 ? preferred : [.. choices];
    }

    private int WeightOf(SpellId spell, IReadOnlyList<int> tiles)
    {
        var entities = GamePlayEngine.Module<IEntityModule>();
        return AiUnit.DefinitionOf(spell).PowerCategory is EPowerCategory.BUFF or EPowerCategory.HEAL
            ? 1
            : tiles.SelectMany(GamePlayEngine.Module<IGridModule>().GetEntitiesOnTile).Count(id => FocusOn.Contains(entities.GetEntity(id).Type));
    }
}
