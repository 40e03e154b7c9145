using Fennow.Engine;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Legal;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Game.StartUp.Launcher;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Match;

namespace Fennow.Game.StartUp;

/// <summary>
/// The whole game on a platform, the same for the program, the tests and the benchmarks; they run its frames.
/// A process may hold several, each on a platform of its own.
/// </summary>
public sealed class FennowGame : IDisposable
{
    private const string LauncherScene = "launcher/Launcher";

    private readonly Platform platform;
    private readonly AppLauncher launcher;
    private readonly RealtimeClient realtime;

    /// <summary>Shows the title screen, which needs neither services nor content.</summary>
    /// <param name="platform">One that has what is <see cref="BuiltIn"/> and nothing else yet.</param>
    /// <param name="signInClients">None unless given.</param>
    /// <param name="connectToRooms">Opens a connection to the real-time service at an address; a websocket unless given.</param>
    public FennowGame(Platform platform, SignInClients? signInClients = null, Func<string, IRealtimeConnection>? connectToRooms = null)
    {
        this.platform = platform;
        platform.MakeCurrent();

        // The first task of every frame: all others see what the room has sent.
        connectToRooms ??= static address => new SocketConnection(address);
        realtime = new RealtimeClient(platform.Clock, platform.Log, () => connectToRooms(ServiceAddresses.Current.GameServer));
        RealtimeClient.OfGame = realtime;
        platform.Tasks.Start(realtime.Run());

        var scene = platform.Scenes.Load(LauncherScene);
        scene.Roots.Single(static root => root.Tag == UIModule.CameraTag).SurviveSceneChanges();
        launcher = platform.Scenes.FindAll<AppLauncher>().Single();
        launcher.SignInClients = signInClients ?? [];
        launcher.IsEnabled = false;

        // While the title screen stands. A type that cannot be read tells so again when it is read.
        _ = Task.Run(() =>
        {
            Array.ForEach(IntricateAssets, platform.AssetReader.Prepare);
            Serializer.Prepare();
        });
    }

    /// <summary>Whether the player has arrived in the menu, or in the tutorial.</summary>
    public bool IsLaunched => launcher.HasLaunched;

    /// <summary>Whether nothing of the start moves any more: the launcher is gone, or it waits for the player.</summary>
    public bool HasSettled => !launcher.Exists || PreInitManager.Popup.IsAsking || LegalValidation.IsAsking;

    /// <summary>The assets with the most types in them: preparing these is most of what their first reading costs.</summary>
    private static Type[] IntricateAssets =>
        [typeof(EntityDefinitionDatabase), typeof(MapDatabase), typeof(AbilityDatabase), typeof(SpellDefinition), typeof(StatusDefinition)];

    /// <summary>Lets the start begin with the next frame.</summary>
    /// <param name="rootAddress">Where the services answer.</param>
    public void Launch(string rootAddress)
    {
        platform.MakeCurrent();
        BuildInfo.RootAddress = rootAddress.TrimEnd('/');
        launcher.IsEnabled = true;
    }

    /// <summary>Gives everybody the chance to save, and hangs up: the services can end afterwards.</summary>
    public void Dispose()
    {
        platform.MakeCurrent();
        platform.Application.Quit();
        launcher.Engine?.Dispose();
        realtime.Disconnect();
        NetworkCom.Close();
    }
}
