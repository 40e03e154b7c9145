using System.Numerics;
using Fennow.Engine.UI;

namespace Fennow.Game.Match.Board.Input;

/// <summary>The side of the input module that triggers and the cursor talk to.</summary>
internal interface IInternalInputModule : IInputModule
{
    /// <summary>The tile that the player has to tap, or that of the unit; <see cref="Grid.OffBoard"/> for none.</summary>
    int ForcedTile { get; }

    void Register(IInputTrigger inputTrigger);

    void Unregister(IInputTrigger inputTrigger);

    void ReportCursor(int tile);

    void ReportBack();

    /// <summary>The tile that a tap would mean, at a position on the screen where the pointer meets the world so.</summary>
    int TileMeantBy(Vector2 position, WorldHit hit);
}
