namespace Fennow.Game.Tutorial.Prompts;

/// <summary>Where a hint stands. The first three keep to the band above the board, or have a place of their own in a wide frame; the next three go to their positioner's point.</summary>
public enum EHintSide
{
    Left = 0,
    Right = 1,
    Top = 2,
    BottomFloat = 3,
    RightFloat = 4,
    LeftFloat = 5,

    /// <summary>In a menu: in the place of the tab bar.</summary>
    LeftAlignBottomFloat = 6,
}
