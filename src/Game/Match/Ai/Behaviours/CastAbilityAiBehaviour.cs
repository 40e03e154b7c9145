using Fennow.Game.Core.Collections;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>The hero uses its active ability, on any tile that allows it.</summary>
public sealed class CastAbilityAiBehaviour : AiBehaviour
{
    /// <summary>In percent, drawn at each decision.</summary>
    public float ChanceToUse { get; init; } = 50;

    protected override string Title => "AI Cast ABILITY Behaviour";

    private static IInGameAbilityModule Abilities => GamePlayEngine.Module<IInGameAbilityModule>();

    public override bool EvaluateCanExecuteBehavior(AiUnit unit) =>
        unit.IsHero
        && Random.Next(1, 101) <= ChanceToUse
        && Abilities.CanActivateAbility(unit.Owner) == EUserActionError.None
        && unit.GetPossibleTile(Abilities.GetActivatedSpell(unit.Owner)).Count > 0;

    public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit)
    {
        var spell = Abilities.GetActivatedSpell(unit.Owner);
        return new AiBehaviorInfo(EBehaviourType.Ability, unit.Id, unit.GetPossibleTile(spell).Draw(), spell);
    }
}
