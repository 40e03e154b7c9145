using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Presentation.Sound;

namespace Fennow.Game.Match.Board.Input;

/// <summary>
/// Frames the tile that the player means. It follows the pointer and the arrow keys; Enter taps what is there, through
/// the same triggers as the pointer, so that modes and forced tiles hold for keys too.
/// </summary>
public sealed class TileCursor : Component, IUpdated, ISelectable, IKeyHandler
{
    private static readonly Vector3 pressedScale = new(0.86f);

    private int tile = Grid.OffBoard;
    private int lastTile = Grid.OffBoard;
    private int forcedTile = Grid.OffBoard;

    /// <summary>From the board's making until the match's last scene.</summary>
    private bool isBoardInPlay;

    /// <summary>Is moved onto the tile, and hidden while there is none.</summary>
    public required SceneObject Frame { get; set; }

    public required InputTrigger GridTrigger { get; set; }

    private static IGridModule GridModule => GamePlayEngine.Module<IGridModule>();

    private static IInternalInputModule InputModule => (IInternalInputModule)GamePlayEngine.Module<IInputModule>();

    private bool IsInUse => isBoardInPlay && GridTrigger.IsEnabled && Platform.Interface.Focus.IsReachable(Object);

    public void Update()
    {
        if (!IsInUse)
        {
            forcedTile = Grid.OffBoard;
            MoveTo(Grid.OffBoard);
            return;
        }

        // Tab leads from the board to the buttons, the back key or the pointer leads back. On the board that key takes back.
        var focus = Platform.Interface.Focus;
        if (focus.IsBackPressed && focus.Selected == Object)
        {
            InputModule.ReportBack();
        }

        if (focus.Selected is null || focus.IsBackPressed || (!focus.IsVisible && focus.Selected.Get<ITextInputHandler>() is null))
        {
            focus.Select(Object);
        }

        // Where only one tap counts, Enter alone is enough.
        if (InputModule.ForcedTile != forcedTile)
        {
            forcedTile = InputModule.ForcedTile;
            MoveTo(forcedTile);
        }

        var input = Platform.Input;
        if (input.PointerMovement != Vector2.Zero || input.IsPressed(PointerButton.Left))
        {
            var pointed = TileUnder(input.PointerPosition);

            // What the pointer meets in a close-up, or on the way there, may lie elsewhere when the camera is back.
            MoveTo(Platform.World.MainCamera is { ShowsCloseUp: true } ? Grid.OffBoard : pointed);

            // Heard when the finger comes down. The tap itself waits until it is lifted, as it may become a drag.
            if (input.IsPressed(PointerButton.Left) && pointed != Grid.OffBoard)
            {
                PlayTouch();
            }
        }

        // It gives way under the finger, as a button does.
        var scale = input.IsHeld(PointerButton.Left) ? pressedScale : Vector3.One;
        if (Frame.Transform.LocalScale != scale)
        {
            Frame.Transform.LocalScale = scale;
        }
    }

    public bool TakeKey(KeyPressed key)
    {
        Vector3? direction = key.Key switch
        {
            Key.Left => -Vector3.UnitX,
            Key.Right => Vector3.UnitX,
            Key.Up => Vector3.UnitZ,
            Key.Down => -Vector3.UnitZ,
            _ => null,
        };
        if (!IsInUse || (direction is null && key.Key != Key.Enter))
        {
            return false;
        }

        // Where no cursor is to be seen, the first key only shows it.
        if (tile == Grid.OffBoard)
        {
            MoveTo(lastTile);
        }
        else if (direction is { } way)
        {
            Step(way);
        }
        else if (!key.IsRepeat)
        {
            PlayTouch();
            Tap(tile);
        }

        return true;
    }

    /// <summary>Taps a tile, or whoever stands there, wherever the camera looks.</summary>
    public void Tap(int target) =>
        (InputModule.UnitOn(target)?.Visual.Get<InputTrigger>() ?? GridTrigger).ExecuteEvent(PointerEventKind.Click, GridModule.IndexToWorld(target));

    /// <summary>Who comes back to the board by keys sees at once where they are.</summary>
    public void OnSelected()
    {
        if (Platform.Interface.Focus.IsVisible)
        {
            MoveTo(lastTile);
        }
    }

    public void OnDeselected() => MoveTo(Grid.OffBoard);

    protected override void OnCreated()
    {
        GridModule.OnBoardSizeChanged += OnNewBoard;
        BaseScriptedSequence.LastSceneBegins.AddListener(OnLastScene);
    }

    protected override void OnDestroyed()
    {
        GridModule.OnBoardSizeChanged -= OnNewBoard;
        BaseScriptedSequence.LastSceneBegins.RemoveListener(OnLastScene);
    }

    private static void PlayTouch() => GameEngine.Module<ISoundModule>().PlaySound("tile_press");

    private void OnLastScene() => isBoardInPlay = false;

    private void OnNewBoard(Rect borders)
    {
        MoveTo(Grid.OffBoard);
        isBoardInPlay = true;
        // Keys begin on the player's own side.
        lastTile = GridModule.WorldToIndex(new Vector3(borders.X, 0, borders.Center.Y));
    }

    private int TileUnder(Vector2 position)
    {
        var pointer = Platform.Interface.Pointer;
        if (pointer.FindGraphic(position) is not null || pointer.FindInWorld?.Invoke(position) is not { } hit)
        {
            return Grid.OffBoard;
        }

        return InputModule.TileMeantBy(position, hit);
    }

    private void Step(Vector3 direction)
    {
        var tileSize = Vector3.Distance(GridModule.GridToWorld(new(0, 0)), GridModule.GridToWorld(new(1, 0)));
        if (GridModule.WorldToIndex(GridModule.IndexToWorld(tile) + direction * tileSize) is var next and not Grid.OffBoard)
        {
            MoveTo(next);
        }
    }

    private void MoveTo(int next)
    {
        if (next == tile)
        {
            return;
        }

        tile = next;
        Frame.SetActive(tile != Grid.OffBoard);
        if (tile != Grid.OffBoard)
        {
            lastTile = tile;
            Frame.Transform.Position = GridModule.IndexToWorld(tile);
        }

        InputModule.ReportCursor(tile);
    }
}
