using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Uses up actions of a unit.</summary>
public sealed class RegisterActionEffectData : BaseSpellEffectData
{
    public EEffectTarget EffectTarget { get; init; }

    public EPlayerActionType ActionType { get; init; }
}
