using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics.Console;

/// <summary>The console inside the game, with a page each for the log, the objects and the machine. It hears the log also while it is closed.</summary>
public class DebugConsole : Component, IUpdated
{
    private static readonly PerGame<DebugConsole?> instance = new(() => null);

    private bool moveWindow;

    public static DebugConsole? Instance => instance.Value;

    public required ToolWindow Window { get; set; }

    public required Button MoveButton { get; set; }

    public required LogPage Logs { get; set; }

    public required SceneObject GameObjects { get; set; }

    public required SceneObject Miscs { get; set; }

    public bool IsActivated() => Window.IsOpen;

    /// <summary>Opens it over the whole screen, or closes it.</summary>
    public void Activate()
    {
        Window.Toggle();
        Window.Area.AnchoredPosition = default;
        SetMoving(false);
    }

    /// <summary>While it moves, the window follows the pointer: the button stays under it for the click that ends this.</summary>
    public void ToggleMoving() => SetMoving(!moveWindow);

    public virtual void Update()
    {
        if (moveWindow)
        {
            Window.Area.AnchoredPosition += Platform.Input.PointerMovement / Window.Area.WorldScale.X;
        }
    }

    public void ShowLogs(bool isShown) => Logs.Object.SetActive(isShown);

    public void ShowGameObjects(bool isShown) => GameObjects.SetActive(isShown);

    public void ShowMiscs(bool isShown) => Miscs.SetActive(isShown);

    protected override void OnCreated()
    {
        instance.Value = this;
        Subscribe<Action<LogEntry>>(Logs.HandleLog, h => Platform.Log.Written += h, h => Platform.Log.Written -= h);
    }

    private void SetMoving(bool isMoving)
    {
        moveWindow = isMoving;
        MoveButton.Label?.Value = isMoving ? "Moving" : "Move";
    }
}
