using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Board;

/// <summary>Shows the one arrow along a planned move or push.</summary>
public interface IGridPathHighlight
{
    /// <summary>Draws the whole path, also beyond an interruption. A path without a step only hides the old arrow.</summary>
    void ShowPath(TilePath path);

    void HidePath();
}
