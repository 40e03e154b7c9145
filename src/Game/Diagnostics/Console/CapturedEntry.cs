using System.Collections.Immutable;
using Fennow.Engine;

namespace Fennow.Game.Diagnostics.Console;

/// <summary>A message of the log with the calls that led to it.</summary>
public sealed record CapturedEntry(LogLevel Level, string Message, string StackTrace)
{
    /// <summary>So many characters fit into a row of the console.</summary>
    private const int RowLength = 92;

    private const int ListedCalls = 2;

    /// <summary>The types through which a message comes here. An optimised build leaves out some of their calls.</summary>
    private static readonly ImmutableArray<string> logging =
        [.. new[] { typeof(Environment), typeof(CapturedEntry), typeof(LogPage), typeof(Log), typeof(Debug) }.Select(static type => $" {type.FullName}.")];

    /// <summary>The message in the colour of its level.</summary>
    public IReadOnlyList<LogRow.Line> MessageLines => field ??= [.. Rows(Message.TrimEnd()).Select(row => new LogRow.Line(row, Level))];

    /// <summary>The last few calls, each cut off at its parameters.</summary>
    public IReadOnlyList<LogRow.Line> CallLines =>
        field ??= [.. StackTrace.Split('\n', StringSplitOptions.RemoveEmptyEntries).Take(ListedCalls).Select(static call => new LogRow.Line(Shorten(call)))];

    /// <summary>All of <see cref="Text"/>, as it stands.</summary>
    public IReadOnlyList<LogRow.Line> TextLines => field ??= [.. Rows(Text[..^1]).Select(static row => new LogRow.Line(row))];

    /// <summary>As it is copied and mailed.</summary>
    public string Text => $"{Message}\n{StackTrace}\n\n";

    /// <summary>To be called while the entry is being logged.</summary>
    public static CapturedEntry Of(LogEntry entry) => new(entry.Level, entry.Message, entry.Error?.StackTrace ?? CallsBeforeLogging());

    private static string CallsBeforeLogging() =>
        string.Join('\n', Environment.StackTrace.Split(Environment.NewLine).SkipWhile(static call => logging.Any(call.Contains)));

    private static IEnumerable<string> Rows(string text) => text.ReplaceLineEndings("\n").Replace("\t", "    ").Split('\n').SelectMany(Wrap);

    private static IEnumerable<string> Wrap(string line)
    {
        while (line.Length > RowLength)
        {
            var end = line.LastIndexOf(' ', RowLength) is > RowLength / 2 and var blank ? blank : RowLength;
            yield return line[..end];
            line = line[end..];
        }

        yield return line;
    }

    private static string Shorten(string call) =>
        call.Split('(')[0].Replace("Fennow.", "") + (call.Split(":line ") is [_, var line] ? $":{line.TrimEnd()}" : "");
}
