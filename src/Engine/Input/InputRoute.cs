namespace Fennow.Engine.Input;

/// <summary>Who gets to know of an <see cref="InputEvent"/>.</summary>
public enum InputRoute
{
    Everybody,

    /// <summary>The controls get it, but it leaves no trace in the state that game code asks.</summary>
    InterfaceOnly,
    Nobody,
}
