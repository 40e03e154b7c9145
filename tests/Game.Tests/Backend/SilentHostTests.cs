/*
 * Checks that a player facing a host that does not answer is told so and can quit. The test swaps
 * the network module of a running game for HangingNetwork, whose calls stay open, starts one
 * change call and then cuts the connectivity address as well. It expects no message after the
 * first 3 seconds, and the message with a working quit button after 5 more.
 */
using System.Collections;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Pushes;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Tests.Backend;

public sealed class SilentHostTests
{
    [Fact]
    public void While_a_host_hangs_the_player_reads_so_within_seconds_and_can_close_the_game()
    {
        using var game = RunningGame.InMenu();
        game.ExpectsErrors = true;
        GameEngine.Replace<INetworkModule>(new HangingNetwork());

        // The object is not needed afterwards; constructing it puts the call under way.
        _ = new ChangeCall<object>(new Route<object>(HTTPMethods.Post, ERestServiceType.game, "/any"));
        game.Run(seconds: 3);
        Assert.False(game.Shows("Screens/PopupPrompt/MessageHostSilent"));
        game.Proxy.Drop(RootPath.Connectivity);
        game.Run(seconds: 5);
        Assert.True(game.Shows("Screens/PopupPrompt/MessageHostSilent"));
        game.Click("Screens/PopupPrompt/ButtonHostSilentQuit");

        Assert.True(game.Platform.Application.IsQuitting);
    }

    /// <summary>It never answers.</summary>
    private sealed class HangingNetwork : BaseModule, INetworkModule
    {
        /// <summary>
        /// Empty accessors satisfy the interface: subscribers are accepted and forgotten, since no
        /// socket opens here.
        /// </summary>
        public event Action OnSocketOpened
        {
            add { }
            remove { }
        }

        public override string Id => nameof(INetworkModule);

        public string CurrentSessionToken { get; set; } = "";

        public WebSocketEvents SocketEvents { get; } = new(GameEngine.Platform.Log);

        /// <summary>
        /// Nothing holds on to the new call or completes it, so whoever waits for it goes on
        /// waiting.
        /// </summary>
        public IServerCall<T> SendRequest<T>(Route<T> route, IReadOnlyDictionary<string, string>? headerTable = null)
            where T : class => new ServerCall<T>();

        public void SendRequest<T>(Route<T> route, Action<ServerResponse<T>> callback, IReadOnlyDictionary<string, string>? headerTable = null)
            where T : class
        {
        }

        public void SocketSend<T>(ERestServiceType socketType, T data)
            where T : class
        {
        }

        public void OpenSocket(ERestServiceType socketType)
        {
        }

        protected override IEnumerator Initialize_Internal()
        {
            yield break;
        }
    }
}
