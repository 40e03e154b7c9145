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
public sealed class DestroyEntityEffect : InstantSpellEffect<DestroyEntityEffectData>
{
    protected override void Apply(DestroyEntityEffectData data, SpellEffectArgs args)
    {
        var id = args.EntityOf(data.EffectTarget);
        var hitPoints = Entities.GetEntity(id).IsUnit ? SpellDamage.StatOf(id, EStat.HitPoints) : 0;
        if (hitPoints < 1)
        {
            Entities.EntitySystem<EntityDestroyedEntitySystem>().DestroyEntity(id);
            return;
        }

        Entities.EntitySystem<ReceiveDamageEntitySystem>().ReceiveDamage(
            new HitInfo { Source = id, Target = id, Damage = hitPoints, Reflected = true, InstantKill = true });
    }
}
