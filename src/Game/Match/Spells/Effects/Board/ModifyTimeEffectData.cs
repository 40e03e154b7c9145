using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Moves the clock of day and night.</summary>
public sealed class ModifyTimeEffectData : SpellEffectData<ModifyTimeEffect>
{
    private const int StepsOfHalfDay = MatchRules.DayLength / 2;

    /// <summary>Steps forward; more than half a day is told to the player as steps back.</summary>
    public int PeriodAmount { get; init; }

    /// <summary>Whether day and night change places, and the clock's step stays.</summary>
    public bool IsHalfRound => PeriodAmount % StepsOfHalfDay == 0;

    /// <summary>Whether it would now bring day or night to an end.</summary>
    public bool TurnsDay => (GamePlayEngine.Module<IClockModule>().EffectiveState.NormalizedCycle + PeriodAmount) / StepsOfHalfDay % 2 == 1;

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => IsHalfRound
        ? []
        : [new(ESpellInfoType.TimeModification, PeriodAmount > StepsOfHalfDay ? PeriodAmount - 2 * StepsOfHalfDay : PeriodAmount) { IsChange = true }];
}

/// <summary>The clock moves when the room has answered, after the cast.</summary>
public sealed class ModifyTimeEffect : InstantSpellEffect<ModifyTimeEffectData>
{
    protected override void Apply(ModifyTimeEffectData data, SpellEffectArgs args) =>
        GamePlayEngine.Module<IClockModule>().RegisterTimeModification(OwnerOf(args.Caster), data.PeriodAmount);
}
