using Fennow.Game.Match.Flow.Actions;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <inheritdoc cref="RegisterActionEffectData"/>
public sealed class RegisterActionEffect : InstantSpellEffect<RegisterActionEffectData>
{
    // Unlike in other effects, the aimed tile means the target here.
    protected override void Apply(RegisterActionEffectData data, SpellEffectArgs args) =>
        GamePlayEngine.Module<IGameActionModule>().RegisterAction(data.EffectTarget == EEffectTarget.Source ? args.Caster : args.Target.EntityId, data.ActionType);
}
