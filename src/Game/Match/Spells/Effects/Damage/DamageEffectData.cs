using Fennow.Game.Match.Entities.Stats;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>The settings that the effects which deal damage share.</summary>
public abstract class DamageEffectData<THandler> : SpellEffectData<THandler>
    where THandler : BaseSpellEffect, new()
{
    public int Damage { get; init; }

    /// <summary>Adds the caster's <see cref="BonusDmgStat"/>.</summary>
    public bool UseStatBonusDamage { get; init; }

    public EStat BonusDmgStat { get; init; }

    public int BonusStatOf(EntityId casterId) => UseStatBonusDamage ? SpellDamage.StatOf(casterId, BonusDmgStat) : 0;
}
