using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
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

/// <summary>An effect that deals one hit. What it says of that hit beforehand is what lands.</summary>
public abstract class DamageEffect<TData> : InstantSpellEffect<TData>
    where TData : BaseSpellEffectData
{
    public sealed override HitInfo? GetdamageDone(SpellEffectArgs args) => HitOf((TData)args.Data, args);

    protected static HitInfo NewHit(SpellEffectArgs args, EntityId target, int damage, EEffectNumberType damageType = EEffectNumberType.FixedValue) =>
        new() { Source = args.Caster, Target = target, Damage = damage, DamageType = damageType, SpellId = args.SourceSpellId };

    protected override void Apply(TData data, SpellEffectArgs args) => Land(args);

    /// <returns>The damage done, after the statuses of both sides.</returns>
    protected int Land(SpellEffectArgs args) =>
        GetdamageDone(args) is { } hit ? Entities.EntitySystem<ReceiveDamageEntitySystem>().ReceiveDamage(hit) : 0;

    /// <returns>Nothing when it hits nobody.</returns>
    protected abstract HitInfo? HitOf(TData data, SpellEffectArgs args);
}
