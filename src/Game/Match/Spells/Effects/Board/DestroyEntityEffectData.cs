using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Spells.Effects.Damage;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Removes a piece from the board.</summary>
public sealed class DestroyEntityEffectData : SpellEffectData<DestroyEntityEffect>
{
    public EEffectTarget EffectTarget { get; init; }
}

/// <summary>Kills a unit with a hit that no status softens; a piece without hit points, such as a trap, simply goes.</summary>
public sealed class DestroyEntityEffect : DamageEffect<DestroyEntityEffectData>
{
    protected override HitInfo? HitOf(DestroyEntityEffectData data, SpellEffectArgs args)
    {
        var id = args.EntityOf(data.EffectTarget);
        var hitPoints = Entities.GetEntity(id).IsUnit ? SpellDamage.StatOf(id, EStat.HitPoints) : 0;
        return hitPoints < 1 ? null : new HitInfo { Source = id, Target = id, Damage = hitPoints, Reflected = true, InstantKill = true };
    }

    protected override void Apply(DestroyEntityEffectData data, SpellEffectArgs args)
    {
        if (GetdamageDone(args) is null)
        {
            Entities.EntitySystem<EntityDestroyedEntitySystem>().DestroyEntity(args.EntityOf(data.EffectTarget));
        }
        else
        {
            Land(args);
        }
    }
}
