/*
 * Registers an action for a unit with the action module, as if the unit had taken it. The data
 * chooses the unit and the type of action; the effect logs the available actions first and then
 * registers.
 */
using Fennow.Game.Core.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Uses up actions of a unit.</summary>
public sealed class RegisterActionEffectData : SpellEffectData<RegisterActionEffect>
{
    /// <summary>
    /// Source means the caster; any other value means the target's entity.
    /// </summary>
    public EEffectTarget EffectTarget { get; init; }

    public EPlayerActionType ActionType { get; init; }
}

public sealed class RegisterActionEffect : InstantSpellEffect<RegisterActionEffectData>
{
    protected override void Apply(RegisterActionEffectData data, SpellEffectArgs args)
    {
        var actions = GamePlayEngine.Module<IGameActionModule>();
        // Logged before the registration, so the list shows what was available beforehand.
        GameEngine.Platform.Log.Info(
            $"<color=cyan>RegisterActionEffect\n</color>available actions:\n{actions.AvailableActions.PrintSorted(showLineNumbers: true)}");

        // Unlike in other effects, the aimed tile means the target here.
        actions.RegisterAction(data.EffectTarget == EEffectTarget.Source ? args.Caster : args.Target.EntityId, data.ActionType);
    }
}
