using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Clock;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>Damages the target as one of the caster's hirelings would.</summary>
public sealed class ApplyHirelingDamageEffectData : SpellEffectData<ApplyHirelingDamageEffect>
{
    public int HirelingIndex { get; init; }
}

/// <summary>Hits with the attack that the hireling's card has at this time of day, whether or not it is on the board.</summary>
public sealed class ApplyHirelingDamageEffect : DamageEffect<ApplyHirelingDamageEffectData>
{
    protected override HitInfo? HitOf(ApplyHirelingDamageEffectData data, SpellEffectArgs args)
    {
        var hirelings = GamePlayEngine.Module<IInGameHirelingsModule>();
        var summonsId = hirelings.GetSummonSpell(OwnerOf(args.Caster), data.HirelingIndex);
        if (!GameEngine.Module<IDatabasesModule>().Spells.TryGetValue(summonsId, out var summons))
        {
            return null;
        }

        var hireling = hirelings.GetHirelingInfo(summons, summons.Level, GamePlayEngine.Module<IClockModule>().CurrentCycle);
        return NewHit(args, args.Target.EntityId, hireling[ECharacterInfoType.Damage]);
    }
}
