using Fennow.Game.Match.Flow.Actions;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Uses up actions of a unit. What a spell uses up of its caster has to be there.</summary>
public sealed class RegisterActionEffectData : SpellEffectData<RegisterActionEffect>, IEssentialEffect
{
    public EEffectTarget EffectTarget { get; init; }

    public EPlayerActionType ActionType { get; init; }

    public EUserActionError GetRefusal(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets) =>
        EffectTarget == EEffectTarget.Source && !GamePlayEngine.Module<IGameActionModule>().CanDoAction(casterId, ActionType)
            ? EUserActionError.NoMoveAction
            : EUserActionError.None;
}
