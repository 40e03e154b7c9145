using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>Lets the hero cast a spell on itself whenever the half of the day begins.</summary>
public sealed class AutoCastSpellAbilityEffectData : BaseAbilityEffectData
{
    public SpellId Spell { get; init; } = SpellId.Invalid;

    public override BaseAbilityEffect GetHandler() => new AutoCastSpellAbilityEffect(this);
}
