using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Flow.Clock;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>Hits with the attack that the hireling's card has at this time of day, whether or not it is on the board.</summary>
public sealed class ApplyHirelingDamageEffect : InstantSpellEffect<ApplyHirelingDamageEffectData>
{
    protected override void Apply(ApplyHirelingDamageEffectData data, SpellEffectArgs args)
    {
        var hirelings = GamePlayEngine.Module<IInGameHirelingsModule>();
        var summonsId = hirelings.GetSummonSpell(OwnerOf(args.Caster), data.HirelingIndex);
        if (GameEngine.Module<IDatabasesModule>().Spells.TryGetValue(summonsId, out var summons))
        {
            var hireling = hirelings.GetHirelingInfo(summons, summons.Level, GamePlayEngine.Module<IClockModule>().CurrentCycle);
            SpellDamage.Hit(args, args.Target.EntityId, hireling[ECharacterInfoType.Damage]);
        }
    }
}
