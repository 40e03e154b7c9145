using System.Numerics;
using Fennow.Desktop.StartUp;
using Fennow.Desktop.Windowing;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.Tutorial;
using Xunit.Runner.InProc.SystemConsole;

namespace Fennow.Desktop.Tests;

/// <summary>
/// The whole program with somebody at its mouse who starts it for the first time: from the terms through the way around the
/// tutorial and a ranked match against the bot to its result, and back to the hub. Its exit code tells whether that went well.
/// Called without <see cref="Word"/>, this is the program of these tests.
/// </summary>
internal static class NewPlayer
{
    public const string Word = "play";

    private static readonly (int Width, int Height) size = (540, 960);

    private static bool hasArrived;

    public static int Main(string[] arguments) => arguments is [Word] ? Play() : ConsoleRunner.Run(arguments).GetAwaiter().GetResult();

    private static int Play()
    {
        var options = new Options { Size = size, IsHurried = true };
        using var profile = Profile.Temporary();
        Session? session = null;
        var exitCode = MainWindow.Show(
            () =>
            {
                session = new Session(options, profile);
                new Thread(() => Play(session)) { IsBackground = true }.Start();
                return session;
            },
            options,
            out var complaint);
        Console.Error.Write(complaint);
        return hasArrived && session is { HasLoggedErrors: false } ? exitCode : 1;
    }

    private static void Play(Session session)
    {
        using var game = new WindowedGame(session.Platform, Letterbox.In(size.Width, size.Height));
        try
        {
            Play(game);
            hasArrived = true;
        }
        catch (Exception error)
        {
            Console.Error.WriteLine(error);
        }

        session.Platform.Application.Quit();
    }

    private static void Play(WindowedGame game)
    {
        var (pupil, match) = (new Pupil(game) { IsInHurry = true }, new MatchDriver(game));
        game.Click("confirmButton");
        Tell("the terms are accepted");

        for (var edge = new Vector2(size.Width / 2f, size.Height - 5); !game.CanClick("skipButton"); game.Run(seconds: 0.2))
        {
            game.ClickAt(edge);
        }

        game.Click("skipButton");
        Tell("film and tutorial are skipped");
        pupil.PlayUntil(() => pupil.IsFree);
        match.ClickBattle();
        pupil.PlayUntil(static () => GamePlayEngine.IsEnabled);
        Tell("the name is given");
        match.RunUntilMayAct();
        Tell("the match has begun");
        match.KillEnemyHero();
        game.RunUntil(() => match.ShowsResult);
        Tell("the result is shown");
        match.LeaveMatch();
        Assert.True(GameEngine.Module<IAccountModule>().UserTrophies > 0);

        void Tell(string news) => Console.WriteLine($"{game.Platform.Clock.RealTime:0.0} s: {news}");
    }
}
