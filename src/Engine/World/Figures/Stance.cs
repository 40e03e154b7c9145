namespace Fennow.Engine.World;

/// <summary>
/// How a figure is shown. The board is seen from above, along the z axis, where the truth would show little but the
/// tops of heads; so some stances lean back and turn towards the viewer.
/// </summary>
public enum Stance
{
    /// <summary>Exactly as its object is turned.</summary>
    Free,

    /// <summary>Leans back and turns only half as far from the viewer as its object does, at rest even less.</summary>
    Unit,

    /// <summary>What floats over a tile: faces the viewer and leans back.</summary>
    Thing,

    /// <summary>What is built on a tile: faces the viewer, upright.</summary>
    Fixture,

    /// <summary>As its object is turned, with the fine mesh.</summary>
    CloseUp,
}
