using System.Diagnostics;
using Fennow.Game.Backend;
using Fennow.Game.Core.Lifecycle;

namespace Fennow.Game.Tests.Backend;

/// <summary>For tests of the connection itself: a game that has only the network module, and a <see cref="TestServer"/>.</summary>
public abstract class BackendFixture : IDisposable
{
    protected BackendFixture()
    {
        Game.Add<IAppStateListenerModule, AppStateListenerModule>(new());
        Network = Game.Add<INetworkModule, NetworkModule>(new(Game.Content.Add("network", new NetworkModuleConfig())));
        Game.Start();
    }

    protected TestGame Game { get; } = new();

    protected TestServer Server { get; } = new();

    protected INetworkModule Network { get; }

    protected IEnumerable<string> Logged => Game.Log.Select(entry => entry.Message);

    public void Dispose()
    {
        Game.Dispose();
        Server.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Runs frames while the game's clock stands still.</summary>
    protected void RunUntil(Func<bool> isReached)
    {
        for (var waited = Stopwatch.StartNew(); !isReached(); Pass(0))
        {
            Assert.True(waited.Elapsed < RunningServices.Patience, "Never reached. The log:\n" + string.Join('\n', Logged));
        }
    }

    /// <summary>One frame, after everything under way has been answered.</summary>
    protected void Pass(double seconds)
    {
        Assert.True(Game.Platform.Answers.WaitForExpected(RunningServices.Patience));
        Game.Run(1, seconds);
    }
}
