namespace Fennow.Game.Match.Sample.Screen;

/// <summary>What the chosen unit does on a tap.</summary>
public enum ESampleAction
{
    Walk,
    Push,
    Leap,
}
