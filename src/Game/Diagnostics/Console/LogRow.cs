using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics.Console;

/// <summary>One line of the log in the console's list.</summary>
public sealed class LogRow : Component, ILoopCell
{
    public required Text Message { get; set; }

    public required Text Plain { get; set; }

    public Color NormalColor { get; set; }

    public Color WarningColor { get; set; }

    public Color ErrorColor { get; set; }

    public void ScrollCellContent(object data)
    {
        var (text, level) = (Line)data;
        (Message.Value, Plain.Value) = level is null ? ("", text) : (text, "");
        Message.Color = level switch
        {
            LogLevel.Log => NormalColor,
            LogLevel.Error => ErrorColor,
            _ => WarningColor,
        };
    }

    public void ScrollCellReturn()
    {
    }

    /// <param name="Level">None for plain text, such as a stack trace.</param>
    public sealed record Line(string Text, LogLevel? Level = null);
}
