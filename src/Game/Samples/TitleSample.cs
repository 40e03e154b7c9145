using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.StartUp;
using Fennow.Game.StartUp.Launcher;

namespace Fennow.Game.Samples;

/// <summary>The title screen of a game that is never launched, its bar as half way through the modules.</summary>
internal sealed class TitleSample : ISampleList
{
    public IEnumerable<Sample> Samples => [new StandaloneSample("title", Show)];

    private static IEnumerator Show(Platform platform)
    {
        _ = new FennowGame(platform);
        var launcher = platform.Scenes.FindAll<AppLauncher>().Single();
        launcher.Progress.OnSectionCompleted(0.5f, platform.Texts["General/Boot/initialize_engine"]);
        yield return new WaitForSeconds(launcher.OpeningSeconds);
    }
}
