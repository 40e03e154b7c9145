using System.Numerics;

namespace Fennow.Engine.Input;

public enum TouchPhase
{
    Began,
    Held,
    Ended,
}

/// <summary>A finger on the screen. The mouse is one as long as its main button is held.</summary>
/// <param name="Movement">Since the frame before; none in the first.</param>
public readonly record struct Touch(Vector2 Position, Vector2 Movement, TouchPhase Phase);
