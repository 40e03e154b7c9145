/*
 * Turns the command line into one run and an exit code: 2 for unreadable options, 1 for a profile
 * that won't open or an exception caught here, otherwise whatever the window or headless runner
 * returns. The profile is opened before the run and let go only after it, because the session
 * keeps its saves and preferences there.
 */
using Fennow.Desktop;
using Fennow.Desktop.StartUp;
using Fennow.Desktop.Windowing;
using Microsoft.Xna.Framework.Graphics;

Terminal.Join();
if (Options.Read(args, out var complaint) is not { } options)
{
    Terminal.Complain($"{complaint} --help lists the options.");
    return 2;
}

if (options.ShowsHelp)
{
    Console.Write(Options.Help);
    return 0;
}

// What a sample screen or a measured start saves is nobody's progress.
using var profile = options is { Screen: null, IsTimed: false }
    ? Profile.Open(Machine.ProfileFolder(options.Profile), out complaint, Profile.ClosingMs)
    : Profile.Temporary();
if (profile is null)
{
    Terminal.Complain(complaint);
    return 1;
}

try
{
    return Run(options, profile);
}
catch (NoSuitableGraphicsDeviceException)
{
    Terminal.Complain("There is no OpenGL, which Fennow draws with. A newer driver for the graphics card may bring it.");
    return 1;
}
catch (Exception error) when (Terminal.IsMissing || error is DllNotFoundException)
{
    // Other errors get here only when the terminal is missing; with one, they stay unhandled and
    // the runtime prints them.
    Terminal.Explain(error);
    return 1;
}

static int Run(Options options, Profile profile)
{
    if (options is { Screenshot: null, IsHeadless: false })
    {
        var exitCode = MainWindow.Show(() => new Session(options, profile), options, out var complaint);
        if (complaint.Length > 0)
        {
            Terminal.Complain(complaint);
        }

        return exitCode;
    }

    using var session = new Session(options, profile);
    return options.Screenshot is { } file ? HeadlessRunner.TakeScreenshot(session, options, file) : HeadlessRunner.Run(session, options);
}
