namespace Fennow.Game.Core.Vocabulary;

/// <summary>A half of the day; none means either or neither.</summary>
public enum EClockCycle
{
    None = 0,
    Day = 1,
    Night = 2,
}
