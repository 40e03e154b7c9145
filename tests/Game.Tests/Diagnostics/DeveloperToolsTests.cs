/*
 * Checks which developer windows exist, how they open and close, and how they behave over a
 * running match. A plain game must have none of them, while a game from DeveloperGame has one for
 * each key in the windows table, which OpenAndCloseEach walks through. The match test reads the
 * figures and dumps of the windows and makes sure that input meant for them does not reach the
 * match. The stopwatch is tested apart, in a bare TestGame.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Fennow.Engine.Input;
using Fennow.Game.Core.Modules;
using Fennow.Game.Diagnostics;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Status;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using Assert = Xunit.Assert;

namespace Fennow.Game.Tests.Diagnostics;

public sealed class DeveloperToolsTests
{
    /// <summary>
    /// Each key with a text that is on the screen only while its window is open. A new window needs
    /// a row here to be covered by both the player's and the developer's test.
    /// </summary>
    private static readonly (Key Key, string Text)[] windows =
        [(Key.F1, "Skip To Tutorial Step"), (Key.F2, "GameObjects"), (Key.F3, "Last ping"), (Key.F4, "Refresh Statuses")];

    [Fact]
    public void A_player_has_no_windows_and_no_log_file()
    {
        using var game = RunningGame.InMenu();

        Array.ForEach(windows, window => game.Type(window.Key));

        // Inactive objects are searched too, so a window that exists but is hidden would also fail
        // this.
        Assert.Empty(game.Platform.Scenes.FindAll<ToolWindow>(includeInactive: true));
        Assert.False(File.Exists(Path.Combine(game.SaveFolder, "logs.txt")));
    }

    [Fact]
    public void A_developer_has_them_all_in_the_hub()
    {
        using var game = DeveloperGame.InMenu();

        OpenAndCloseEach(game);
        game.Type(Key.F4);
        game.Type(Key.F2);
        // Only in reach while the window that was opened last lies in front.
        game.Click("Miscs");
        Debug.Log("noted");

        // An entry takes two lines in the file, its level and then its message.
        Assert.Equal(["Log", "noted"], File.ReadAllLines(Path.Combine(game.SaveFolder, "logs.txt"))[^2..]);
    }

    [Fact]
    public void In_a_match_the_windows_look_into_it_and_keep_their_input_from_it()
    {
        using var game = DeveloperGame.InMenu();
        // Set before the match begins, as it is the lower bound for the ping that is read from the
        // window below.
        game.RoomLink.Delay = TimeSpan.FromMilliseconds(40);
        var match = new MatchDriver(game);
        match.ClickBattle();
        match.RunUntilMayAct();
        OpenAndCloseEach(game);

        game.Type(Key.F3);
        game.Run(3);
        Assert.Contains("16.7 ms (60 fps)", game.Texts);
        // The last two characters, the unit, are cut off before parsing. The upper bound leaves
        // room for the frames in between.
        Assert.InRange(int.Parse(game.Texts.Single(static text => Regex.IsMatch(text, @"^\d+ms$"))[..^2]), 40, 150);
        Assert.Equal(4, game.Texts.Count(static text => Regex.IsMatch(text, @"^100\.00% \d+\.\d\d% \d+ms$")));

        match.Module<IStatusModule>().AddStatus(new StatusInfoToAdd(match.Hero.Id, match.Hero.Id, new StatusDataId("SlowStatus")));
        game.Type(Key.F4);
        game.Click("Refresh Statuses");
        Assert.Contains($"EntityId: {match.Hero.Id}\n\tbaseStatusId", game.LastLogged());
        game.Click("Refresh Statuses");
        Assert.True(game.Shows("Snapshot 1") && game.Shows("Snapshot 2"));

        var input = match.Module<IInputModule>();
        // The point lies under the open window, which takes both the press and the wheel. The
        // match sees neither, nor the release that follows.
        game.Do(new PointerPressed(new Vector2(540, 1860)), new WheelTurned(Vector2.One));
        Assert.Equal((false, Vector2.Zero), (input.AnyInput, game.Platform.Input.Wheel));
        game.Do(new PointerReleased(new Vector2(540, 1860)));
        Assert.False(input.AnyInputUp);
        game.Type(Key.Escape);
        game.Run(1);
        // Escape closes the window and goes no further: no prompt may have opened in the game
        // behind it.
        Assert.False(game.Shows("Refresh Statuses") || GameEngine.Module<IUIModule>().HasScreenOnLayer(EViewLayer.Prompt, activeScreensOnly: true));

        game.Type(Key.F2);
        game.Click("Pause");
        var stopped = game.Platform.Clock.GameTime;
        game.Run(1);
        Assert.Equal(stopped, game.Platform.Clock.GameTime);
    }

    [Fact]
    public void The_stopwatch_times_each_key_once_until_it_is_stopped()
    {
        using var game = new TestGame();
        // Time that must not count: the first Begin is the zero of the log, so the quarter of a
        // second reads 0ms => 250ms.
        game.Run(seconds: 5);

        DebugStopwatch.Begin("load");
        game.Run(seconds: 0.25);
        DebugStopwatch.End("load");
        DebugStopwatch.Log();

        Assert.Equal("load took 250ms to execute (0ms => 250ms)", game.Log[^1].Message);
        // A key stays taken after its End. Only Stop forgets the keys, after which End no longer
        // knows this one.
        Assert.Throws<ArgumentException>(static () => DebugStopwatch.Begin("load"));
        DebugStopwatch.Stop();
        Assert.Throws<KeyNotFoundException>(static () => DebugStopwatch.End("load"));
    }

    private static void OpenAndCloseEach(RunningGame game)
    {
        var consoleKeys = new KeyPressed(Key.D, KeyModifiers.Control | KeyModifiers.Shift);
        // The same keys open the console in the first round and close it in the second.
        foreach (var isOpen in new[] { true, false })
        {
            game.Do(consoleKeys, new KeyReleased(Key.D));
            Assert.Equal(isOpen, game.Shows("GameObjects"));
        }

        foreach (var (key, text) in windows)
        {
            game.Type(key);
            Assert.True(game.Shows(text), text);
            game.Type(key);
            Assert.False(game.Shows(text), text);
        }
    }
}
