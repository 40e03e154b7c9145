using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Uses up actions of a unit.</summary>
public sealed class RegisterActionEffectData : SpellEffectData<RegisterActionEffect>
{
    public EEffectTarget EffectTarget { get; init; }

    public EPlayerActionType ActionType { get; init; }
}
