namespace Fennow.Game.Match.Flow;

/// <summary>What the match's clock shows.</summary>
public interface IClockState
{
    bool IsDay { get; }
}
