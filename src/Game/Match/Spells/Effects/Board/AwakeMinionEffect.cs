using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <inheritdoc cref="AwakeMinionEffectData"/>
public sealed class AwakeMinionEffect : InstantSpellEffect<AwakeMinionEffectData>
{
    private static readonly StatusDataId Sleep = new("HirelingSleepStatus");

    protected override void Apply(AwakeMinionEffectData data, SpellEffectArgs args)
    {
        var unit = args.EntityOf(data.Target);
        if (data.Validation.IsValid(args.Caster, unit))
        {
            GamePlayEngine.Module<IStatusModule>().RemoveStatus(unit, Sleep);

            // Reported, so that a resynchronisation does not take the actions away again.
            GamePlayEngine.Module<IGameActionModule>().CancelAction(unit, EPlayerActionType.All);
        }
    }
}
