namespace Fennow.Game.Match.Entities.Stats;

/// <summary>Whether a stat is worked out, or moves freely between a least and a greatest value.</summary>
public enum EStatRangeType
{
    SingleValue = 0,
    MinMax = 1,
}
