/*
 * Plays a session that has no window to watch, either for its own sake or to end with one picture
 * of it. Both entry points hand the session to Play, which begins it and runs frames until the
 * application quits, the opened screen has had its waiting time, or the opening takes too long.
 * Only the screenshot draws, and only once, after Play has returned.
 */
using Fennow.Desktop.Windowing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop;

/// <summary>Runs a session that nobody watches. Its exit code tells whether errors were logged.</summary>
internal static class HeadlessRunner
{
    /// <summary>A screen that has not come by then never will.</summary>
    private const double LongestOpening = 120;

    private static readonly TimeSpan pause = TimeSpan.FromMilliseconds(15);

    public static int Run(Session session, Options options)
    {
        Play(session, options, endsWhenSettled: options.Screen is not null);
        return session.HasLoggedErrors ? 1 : 0;
    }

    public static int TakeScreenshot(Session session, Options options, string file)
    {
        Sdl.DrawOffScreen();
        using var game = new Microsoft.Xna.Framework.Game();
        using var graphics = new GraphicsDeviceManager(game) { GraphicsProfile = GraphicsProfile.HiDef };
        // The graphics device exists only once the game has run a frame, and the renderer needs it
        // in its constructor.
        game.RunOneFrame();
        using var frameRenderer = new FrameRenderer(game.GraphicsDevice, session.Platform);
        Play(session, options, endsWhenSettled: true);
        session.Platform.RunFrame(() => frameRenderer.Compose());
        try
        {
            frameRenderer.Save(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Terminal.Complain($"The screenshot cannot be saved: {error.Message}");
            return 1;
        }

        return session.HasLoggedErrors ? 1 : 0;
    }

    private static void Play(Session session, Options options, bool endsWhenSettled)
    {
        var platform = session.Platform;
        var (width, height) = options.Size ?? (platform.Screen.Width, platform.Screen.Height);
        var viewport = Letterbox.In(width, height);
        platform.Screen.Resize(viewport.Width, viewport.Height);
        var opening = session.Begin();
        var settled = double.PositiveInfinity;
        while (!platform.Application.IsQuitting && platform.Clock.RealTime < settled)
        {
            platform.RunFrame();
            Thread.Sleep(pause);
            // Without a screen to wait for, a session runs on until it quits; one that has failed
            // goes on to the checks below, so that it too comes to an end.
            if (!endsWhenSettled && !session.HasFailed)
            {
                continue;
            }

            if (opening.IsOver)
            {
                // The minimum keeps the first deadline: an opening over at 3 with a wait of 2
                // gives 5, and later frames cannot push it back.
                settled = Math.Min(settled, platform.Clock.RealTime + options.Wait);
            }
            else if (platform.Clock.RealTime > LongestOpening)
            {
                platform.Log.Error($"The screen has not opened within {LongestOpening} seconds.");
                return;
            }
        }
    }
}
