using Fennow.Engine;
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics;

/// <summary>A developer's window. It is open while its object is active, and lies before those that were opened earlier.</summary>
public sealed class ToolWindow : InterfaceComponent
{
    /// <summary>Before every layer and popup, behind the open list of a drop-down.</summary>
    private const int LowestOrder = 20_000;

    private static readonly PerGame<List<ToolWindow>> open = new(() => []);

    /// <summary>By its close button or the back key.</summary>
    public event Action? Dismissed;

    public static ToolWindow? Front => open.Value.LastOrDefault();

    public bool IsOpen => Object.IsActiveSelf;

    public void Toggle() => Object.SetActive(!IsOpen);

    /// <summary>Closes it, unless somebody listens and so does that in their own way.</summary>
    public void Dismiss() => (Dismissed ?? Toggle)();

    protected override void OnEnabled()
    {
        open.Value.Add(this);
        foreach (var (place, window) in open.Value.Index())
        {
            window.Get<Canvas>()?.Order = LowestOrder + place;
        }
    }

    protected override void OnDisabled() => open.Value.Remove(this);
}
