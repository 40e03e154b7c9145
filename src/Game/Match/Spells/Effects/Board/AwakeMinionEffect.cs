/*
 * Wakes the unit that the data names, if it passes the validation: its sleep status is removed,
 * then its actions of all types are cancelled so that it can move and act again.
 */
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <inheritdoc cref="AwakeMinionEffectData"/>
public sealed class AwakeMinionEffect : InstantSpellEffect<AwakeMinionEffectData>
{
    protected override void Apply(AwakeMinionEffectData data, SpellEffectArgs args)
    {
        var unit = args.EntityOf(data.Target);
        if (data.Validation.IsValid(args.Caster, unit))
        {
            GamePlayEngine.Module<IStatusModule>().RemoveStatus(unit, InGameHirelingsModule.Sleep);

            // Reported, so that a resynchronisation does not take the actions away again.
            GamePlayEngine.Module<IGameActionModule>().CancelAction(unit, EPlayerActionType.All);
        }
    }
}
