namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>How a visual effect on a tile shows the area of its spell.</summary>
public enum EVfxArea
{
    None = 0,

    /// <summary>It is made for an area that reaches one tile to each side, and grows or shrinks to the spell's.</summary>
    Fitted = 1,

    EachTile = 2,
}
