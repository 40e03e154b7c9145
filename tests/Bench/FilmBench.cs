using System.Globalization;
using Fennow.Desktop;
using Fennow.Engine;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Tests;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.Tutorial;
using Microsoft.Xna.Framework.Graphics;
using GraphicsDeviceManager = Microsoft.Xna.Framework.GraphicsDeviceManager;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Fennow.Bench;

/// <summary>
/// Draws what a player sees onto contact sheets, one picture a second, fifteen on a sheet: <c>./bench film newcomer</c> their first ten
/// minutes, <c>match</c> a match from the hub to the hub, <c>defeat</c> one that they lose. Two numbers of seconds behind it choose a part,
/// of which each tenth of a second is drawn; "upright" before it turns the frame.
/// </summary>
internal sealed class FilmBench
{
    private const double FirstMinutes = 600, ReadingSeconds = 2.5;

    /// <summary>The land's image is drawn part by part, and the figures only change when somebody looks.</summary>
    private const double LongestBlink = 0.1;

    private readonly Platform platform;
    private readonly FrameRenderer renderer;
    private readonly ContactSheets sheets;
    private readonly double begin;
    private readonly (double From, double To) part;
    private readonly double step;
    private double nextLook;
    private double nextPicture;

    private FilmBench(RunningGame game, FrameRenderer renderer, ContactSheets sheets, (double From, double To)? part)
    {
        (platform, this.renderer, this.sheets) = (game.Platform, renderer, sheets);
        (this.part, step) = part is { } chosen ? (chosen, 0.1) : ((0, double.MaxValue), 1);
        begin = platform.Clock.RealTime;
        nextPicture = this.part.From;
        game.Draw = Look;
    }

    private double Now => platform.Clock.RealTime - begin;

    private bool IsOver => Now > part.To;

    public static void Run(string[] words)
    {
        var isUpright = words is ["upright", ..];
        words = isUpright ? words[1..] : words;
        if (words is not ([_] or [_, _, _]) || words[0] is not ("newcomer" or "match" or "defeat"))
        {
            Console.Error.WriteLine("Usage: ./bench film [upright] newcomer|match|defeat [FROM TO]");
            Environment.ExitCode = 1;
            return;
        }

        using var window = new Microsoft.Xna.Framework.Game();
        using var graphics = new GraphicsDeviceManager(window) { GraphicsProfile = GraphicsProfile.HiDef };
        window.RunOneFrame();
        using var game = Pupil.Start(words[0] == "newcomer" ? ETutorialMainStep.FirstTime : ETutorialMainStep.TutorialCompleted);
        var frame = isUpright ? new Rectangle(0, 0, 360, 640) : new Rectangle(0, 0, 640, 360);
        game.Platform.Screen.Resize(frame.Width, frame.Height);
        using var renderer = new FrameRenderer(window.GraphicsDevice, game.Platform);
        using var sheets = new ContactSheets(renderer, $"film-{string.Join('-', words)}{(isUpright ? "" : "-wide")}", frame, isUpright ? 5 : 3, isUpright ? 3 : 5);
        new FilmBench(game, renderer, sheets, words is [_, var from, var to] ? (Seconds(from), Seconds(to)) : null).Play(game, words[0]);
        Console.WriteLine($"The contact sheets are in {ContactSheets.Folder}.");
    }

    private static double Seconds(string word) => double.Parse(word, CultureInfo.InvariantCulture);

    private void Play(RunningGame game, string name)
    {
        var match = new MatchDriver(game);
        var pupil = new Pupil(game);
        pupil.Looks = () => game.Run(Pupil.MayPlayFreely ? 0 : ReadingSeconds);
        if (name == "newcomer")
        {
            pupil.PlayUntil(() => IsOver || Now > FirstMinutes || (pupil.IsFree && pupil.Step == ETutorialMainStep.TutorialCompleted));
            return;
        }

        game.Run(ReadingSeconds);
        match.ClickBattle();
        game.RunUntil(() => !match.IsInHub);
        for (game.Run(1); name == "defeat" && !IsOver && !match.ShowsResult; game.Run(1))
        {
            if (match.MayAct)
            {
                match.EndTurn();
            }
        }

        pupil.PlayUntil(() => IsOver || pupil.IsFree);
        game.Run(1);
    }

    private void Look()
    {
        if (Now < part.From - 1 || IsOver || Now < nextLook)
        {
            return;
        }

        nextLook = Now + LongestBlink - 0.001;
        if (Now < nextPicture)
        {
            renderer.Compose();
            return;
        }

        nextPicture += step;
        sheets.AddFrame();
    }
}
