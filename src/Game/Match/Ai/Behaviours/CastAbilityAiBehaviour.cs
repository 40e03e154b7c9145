using Fennow.Game.Core.Collections;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Statuses;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>The hero uses its active ability, on any tile where that does more than the blow that it could strike instead.</summary>
public sealed class CastAbilityAiBehaviour : AiBehaviour
{
    /// <summary>In percent, drawn at each decision.</summary>
    public float ChanceToUse { get; init; } = 50;

    protected override string Title => "AI Cast ABILITY Behaviour";

    private static ISpellModule Spells => GamePlayEngine.Module<ISpellModule>();

    public override bool EvaluateCanExecuteBehavior(AiUnit unit) =>
        unit.IsHero && Random.Next(1, 101) <= ChanceToUse && unit.Ability is { } ability && GetTiles(unit, ability).Count > 0;

    public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit) => unit.Ability is not { } ability ? null
        : new(EBehaviourType.Ability, unit.Id, AiUnit.IsTrap(ability) ? unit.AimTrap(ability) : GetTiles(unit, ability).Draw(), ability);

    private static IReadOnlyList<int> GetTiles(AiUnit unit, SpellId ability)
    {
        var tiles = unit.GetPossibleTile(ability);
        int[] blows =
        [
            .. unit.Orders.TargetsFrom(unit.Tile)
                .Select(target => unit.Orders.BlowFrom(unit.Tile, target.Id))
                .Select(blow => DamageOf(unit, blow.Spell, blow.AttackedTiles)),
        ];
        return blows is [] || AiUnit.IsHeal(ability)
            ? tiles
            : [.. tiles.Where(tile => DamageOf(unit, ability, [tile]) > blows.Max() || GivesStatus(unit, ability, tile))];
    }

    /// <summary>To the enemy, less what is thrown back.</summary>
    private static int DamageOf(AiUnit unit, SpellId spell, int[]? tiles) => Spells.ForeseeDamage(spell, tiles ?? [], unit.Id)
        .Sum(loss => GamePlayEngine.Module<IEntityModule>().GetPlayerId(loss.Key) == unit.Owner ? -loss.Value : loss.Value);

    /// <summary>Whether it leaves somebody with a status that they do not have yet.</summary>
    private static bool GivesStatus(AiUnit unit, SpellId ability, int tile)
    {
        var statuses = GamePlayEngine.Module<IStatusModule>();
        var targets = Spells.GetSpellTargets(ability, [tile], unit.Id);
        return AiUnit.DefinitionOf(ability).SpellEffects.OfType<ApplyStatusEffectData>()
            .Any(effect => targets.Exists(target => !statuses.HasStatus(target.EntityId, effect.StatusId)));
    }
}
