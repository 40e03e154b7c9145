namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Moves the clock of day and night.</summary>
public sealed class ModifyTimeEffectData : BaseSpellEffectData
{
    public int PeriodAmount { get; init; }
}
