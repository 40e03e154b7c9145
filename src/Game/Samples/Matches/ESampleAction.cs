namespace Fennow.Game.Samples.Matches;

/// <summary>What a tap on the sample board does.</summary>
public enum ESampleAction
{
    Walk,
    Push,
    Leap,
}
