using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics.Console;

/// <summary>Three fields for one vector.</summary>
public sealed class VectorField : Component
{
    public List<InputField> Axes { get; } = [];

    /// <summary>Until somebody writes, what was shown, with all its digits: looking at an object does not move it.</summary>
    public Vector3 Value { get; private set; }

    public void Show(Vector3 value)
    {
        Value = value;
        foreach (var (axis, input) in Axes.Index())
        {
            input.Set($"{MathF.Round(value[axis], 2) + 0:0.00}", tells: false);
        }
    }

    /// <summary>The first text that is no number counts as 0, and so do those after it.</summary>
    public void OnWritten()
    {
        var written = Vector3.Zero;
        for (var axis = 0; axis < Axes.Count && float.TryParse(Axes[axis].Value, out var number) && float.IsFinite(number); axis++)
        {
            written[axis] = number;
        }

        Value = written;
    }
}
