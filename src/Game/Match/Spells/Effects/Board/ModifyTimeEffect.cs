using Fennow.Game.Match.Flow.Clock;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>The clock moves when the room has answered, after the cast.</summary>
public sealed class ModifyTimeEffect : InstantSpellEffect<ModifyTimeEffectData>
{
    protected override void Apply(ModifyTimeEffectData data, SpellEffectArgs args) =>
        GamePlayEngine.Module<IClockModule>().RegisterTimeModification(OwnerOf(args.Caster), data.PeriodAmount);
}
