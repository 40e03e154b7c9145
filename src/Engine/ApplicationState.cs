using Fennow.Engine.Objects;

namespace Fennow.Engine;

/// <summary>What becomes of the window: a minimised one has no focus and pauses the game.</summary>
public sealed class ApplicationState(ObjectLoop objects)
{
    public event Action<bool>? FocusChanged;

    public event Action<bool>? PauseChanged;

    /// <summary>The player closes the window. Who would lose something by that returns true and asks them; the window then stays.</summary>
    public event Func<bool>? Closing;

    public event Action? Quitting;

    public bool HasFocus { get; private set; } = true;

    public bool IsPaused { get; private set; }

    /// <summary>True once the program was asked to end; the window closes after the frame.</summary>
    public bool IsQuitting { get; private set; }

    public void SetMinimized(bool isMinimized)
    {
        if (isMinimized == IsPaused)
        {
            return;
        }

        IsPaused = isMinimized;
        HasFocus = !isMinimized;
        FocusChanged?.Invoke(HasFocus);
        objects.TellListeners(listener => listener.OnApplicationFocus(HasFocus));
        PauseChanged?.Invoke(IsPaused);
        objects.TellListeners(listener => listener.OnApplicationPause(IsPaused));
    }

    /// <summary>The machine has slept: time has passed, and connections are lost.</summary>
    public void Wake() => objects.TellListeners(static listener => listener.OnApplicationWake());

    /// <summary>For what the player does to the window. What the system wants is no question.</summary>
    public void Close()
    {
        if (Closing?.Invoke() != true)
        {
            Quit();
        }
    }

    public void Quit()
    {
        if (!IsQuitting)
        {
            IsQuitting = true;
            Quitting?.Invoke();
            objects.TellListeners(static listener => listener.OnApplicationQuit());
        }
    }
}
