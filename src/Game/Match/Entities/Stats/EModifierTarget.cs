namespace Fennow.Game.Match.Entities.Stats;

/// <summary>Which of the three numbers of a stat a modifier changes.</summary>
public enum EModifierTarget
{
    Value = 0,
    Max = 1,
    Min = 2,
}
