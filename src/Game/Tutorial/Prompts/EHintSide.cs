namespace Fennow.Game.Tutorial.Prompts;

/// <summary>Where a hint stands. The first three keep to the band above the board; the floating ones go to their positioner's point.</summary>
public enum EHintSide
{
    Left = 0,
    Right = 1,
    Top = 2,
    BottomFloat = 3,
    RightFloat = 4,
    LeftFloat = 5,

    /// <summary>Below the point, and from it to the right.</summary>
    LeftAlignBottomFloat = 6,
}
