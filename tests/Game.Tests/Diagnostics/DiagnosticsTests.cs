/*
 * Covers the logging and assert helpers in a bare game whose platform log records the results.
 * Loggers added to Debug must hear each message once, and asserts must log or throw according to
 * their kind. ASSERT is defined here and undefined for LeftOutAssert, so the two sides of the
 * switched assert can be compared in one run. The aliases keep the game's two Assert classes apart
 * from the one of xUnit.
 */
#define ASSERT
using Fennow.Engine;
using Fennow.Game.Diagnostics;
using Assert = Xunit.Assert;
using GameAssert = Fennow.Game.Diagnostics.Assert;
using SwitchedAssert = Fennow.Game.Diagnostics.Switched.Assert;

namespace Fennow.Game.Tests.Diagnostics;

public sealed class DiagnosticsTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_logger_hears_a_message_once_after_the_platform_has()
    {
        var (logger, heard) = (new Log(), new List<int>());
        // Notes how many entries the platform's log holds when this logger is told. A single 1
        // means that it was told once, although added twice, and after the platform.
        logger.Written += _ => heard.Add(game.Log.Count);
        Debug.AddLogger(logger);
        Debug.AddLogger(logger);
        // The platform's log is told anyway, so adding it must not make it write the message
        // twice.
        Debug.AddLogger(game.Platform.Log);

        Debug.Log("hello");
        Assert.Equal([1], heard);
        Assert.Single(game.Log);
    }

    [Fact]
    public void A_logger_is_told_what_a_message_is_about()
    {
        var (loggers, tower) = (new Debug.InternalLogger(), game.Platform.Scenes.Lasting.Create("tower"));
        loggers.Log(LogLevel.Assert, "It leans.", tower);
        loggers.LogFormat(LogLevel.Warning, tower, "It leans by {0}.", 5);
        loggers.LogException(new FormatException("It fell."), tower);

        Assert.Equal(["It leans.", "It leans by 5.", "It fell."], game.Log.Select(static entry => entry.Message));
        Assert.All(game.Log, entry => Assert.Same(tower, entry.Context));
    }

    [Theory]
    [InlineData("Value {0}", "Value 5")]
    [InlineData("Value {1}", "(Couldn't format with provided parameters) Value {1}")]
    public void A_minor_assert_logs_and_a_critical_one_throws(string format, string message)
    {
        GameAssert.MinorFormat(true, format, 5);
        GameAssert.MinorFormat(false, format, 5);

        var entry = Assert.Single(game.Log);
        Assert.Equal(LogLevel.Error, entry.Level);
        Assert.Equal(["Assert Warning:", message, "StackTrace:"], entry.Message.Split(Environment.NewLine)[..3]);
        Assert.Equal(message, Assert.ThrowsAny<Exception>(() => GameAssert.CriticalFormat(false, format, 5)).Message);
    }

    /// <summary>Each file says for itself whether it keeps them.</summary>
    [Fact]
    public void A_switched_assert_holds_where_it_is_kept_and_works_nothing_out_elsewhere()
    {
        Assert.Throws<InvalidOperationException>(static () => SwitchedAssert.Critical(false, "now"));
        // The arguments would raise the counter if they were evaluated; 0 shows that the call is
        // dropped together with them.
        Assert.Equal(0, LeftOutAssert.ChecksMade());
    }

    [Fact]
    public void A_flag_is_set_once_and_can_be_insisted_on()
    {
        GameAssert.SetFlag("loading");
        GameAssert.HasFlag("loading", "not loading");
        // The flag is still set from above. Setting it twice is an error, not a repeat without
        // effect.
        Assert.Throws<ArgumentException>(() => GameAssert.SetFlag("loading"));

        GameAssert.UnsetFlag("loading");
        Assert.StartsWith("Assert Exception", Assert.ThrowsAny<Exception>(() => GameAssert.HasFlag("loading", "not loading")).Message);
    }

    [Fact]
    public void The_log_file_holds_this_run_only()
    {
        var file = Path.Combine(Directory.CreateDirectory(game.Folder).FullName, "logs.txt");
        // The old text has to be there before the component is added, since that is what must
        // clear it.
        File.WriteAllText(file, "yesterday");
        game.Platform.Scenes.Lasting.Create("log").Add<LogToFile>();

        game.Platform.Log.Warning("today");
        Assert.Equal(["Warning", "today"], File.ReadAllLines(file));
    }
}
