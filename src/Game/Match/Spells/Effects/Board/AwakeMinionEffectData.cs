/*
 * Holds the settings for waking a unit, a check that tells beforehand whether waking would achieve
 * anything, and the handler that does it. FindShortfall only reads statuses and open actions,
 * while Apply changes them.
 */
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Lets a unit move and act again this turn.</summary>
public sealed class AwakeMinionEffectData : SpellEffectData<AwakeMinionEffect>, IFallibleEffect
{
    public EEffectTarget Target { get; init; }

    public TargetValidationBlock Validation { get; init; } = new();

    public EShortfall FindShortfall(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets)
    {
        if (!Validation.IsValid(casterId, target.EntityId))
        {
            // The effect passes over a unit that fails the validation, so there is nothing to
            // report about it.
            return EShortfall.None;
        }

        // Sleep is what this ends; a stun stays.
        var statuses = GamePlayEngine.Module<IStatusModule>().GetStatuses(target.EntityId);
        // Held is tested first, so a stunned unit that has not acted yet counts as held, not as
        // untired. A single status must forbid both moving and attacking; two that forbid one each
        // do not add up. A unit that is merely asleep gives None, since waking it helps.
        return statuses.Any(static status => status.Data.Id != InGameHirelingsModule.Sleep
                && status.HasRestriction(EStatusRestriction.NoMove) && status.HasRestriction(EStatusRestriction.NoAttack))
                ? EShortfall.Held
            : GamePlayEngine.Module<IGameActionModule>().CanDoAction(target.EntityId, EPlayerActionType.MoveAndCombat)
                && statuses.All(static status => status.Data.Id != InGameHirelingsModule.Sleep)
                ? EShortfall.NotTired
            : EShortfall.None;
    }
}

public sealed class AwakeMinionEffect : InstantSpellEffect<AwakeMinionEffectData>
{
    protected override void Apply(AwakeMinionEffectData data, SpellEffectArgs args)
    {
        var unit = args.EntityOf(data.Target);
        if (data.Validation.IsValid(args.Caster, unit))
        {
            // Removes sleep by its id and leaves other restricting statuses in place, which is why
            // FindShortfall can answer Held.
            GamePlayEngine.Module<IStatusModule>().RemoveStatus(unit, InGameHirelingsModule.Sleep);

            // Reported, so that a resynchronisation does not take the actions away again.
            GamePlayEngine.Module<IGameActionModule>().CancelAction(unit, EPlayerActionType.All);
        }
    }
}
