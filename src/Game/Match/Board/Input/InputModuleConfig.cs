namespace Fennow.Game.Match.Board.Input;

/// <summary>How a tapped tile is confirmed.</summary>
public sealed class InputModuleConfig
{
    /// <summary>Whether a tapped tile confirms itself after a while, unless the player asked for a second tap.</summary>
    public bool IsOneClickInput { get; init; }

    /// <summary>That while, in seconds.</summary>
    public float TileSelectionTimer { get; init; } = 1;

    public int InputLayer { get; init; }

    public int NoInputLayer { get; init; }
}
