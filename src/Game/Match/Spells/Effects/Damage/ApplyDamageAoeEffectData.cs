using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Info;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>Damages the units of an area, those near the aimed tile by another amount.</summary>
public sealed class ApplyDamageAoeEffectData : DamageEffectData<ApplyDamageAoeEffect>
{
    public int DamageAtCenter { get; init; }

    /// <summary>How many tiles in each direction count as the centre.</summary>
    public int CenterDistance { get; init; }

    public EEffectTarget EffectTarget { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.Damage, DamageAtCenter), new(ESpellInfoType.AoeDamage, Damage)];
}

public sealed class ApplyDamageAoeEffect : DamageEffect<ApplyDamageAoeEffectData>
{
    protected override HitInfo? HitOf(ApplyDamageAoeEffectData data, SpellEffectArgs args)
    {
        var target = args.EntityOf(data.EffectTarget);
        if (TileOf(target) is not { } tile)
        {
            return null;
        }

        var damage = StepsBetween(tile, args.Target.TileTargeted) <= data.CenterDistance ? data.DamageAtCenter : data.Damage;
        return NewHit(args, target, SpellDamage.Multiplied(args.Caster, damage, data.BonusStatOf(args.Caster)));
    }
}
