using System.Collections;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Samples.Matches;
using Fennow.Game.UI.Framework.Display;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Samples;

/// <summary>The hub and a match on a long phone, with a notch above and a bar of the system below.</summary>
internal sealed class PhoneSamples : ISampleList
{
    private const float Shape = 19.5f / 9, Notch = 0.04f, SystemBar = 0.02f;

    public IEnumerable<Sample> Samples =>
    [
        new ManagedSample(EScreen.MainHubScreen, ShowHub, "phone"),
        new ManagedSample(EScreen.HudScreen, ShowMatch, "phone"),
    ];

    private static IEnumerator ShowHub()
    {
        TakePhone();
        foreach (var adjusted in GameEngine.Platform.Scenes.FindAll<AdjustDisplay>())
        {
            // No phone changes its shape, so they only look when they are shown.
            adjusted.IsEnabled = false;
            adjusted.IsEnabled = true;
        }

        ManagedScreenSamples.Show(EScreen.MainHubScreen);

        // The bars move in the next frame's turn.
        yield return null;
    }

    private static IEnumerator ShowMatch()
    {
        TakePhone();
        return new PracticeMatch(PracticeSetup.Shipped).Begin();
    }

    private static void TakePhone()
    {
        var screen = GameEngine.Platform.Screen;
        var (width, height) = (screen.Width, (int)(screen.Width * Shape));
        screen.Resize(width, height, new Rect(0, height * SystemBar, width, height * (1 - Notch - SystemBar)));
    }
}
