using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Protocol.Client;

namespace Fennow.Game.Diagnostics.Overlays;

/// <summary>Writes the time to the rooms and back into the text beside it.</summary>
public sealed class PhotonPingTracker : Component, IUpdated
{
    private int? shown;

    public void Update()
    {
        var milliseconds = GameEngine.IsInitialized ? RealtimeClient.OfGame.RoundTripTime : 0;
        if (milliseconds != shown)
        {
            shown = milliseconds;
            Get<Text>()?.Value = $"{milliseconds}ms";
        }
    }
}
