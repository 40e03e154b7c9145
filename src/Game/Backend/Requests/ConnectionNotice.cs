using Fennow.Engine;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Popups;

namespace Fennow.Game.Backend.Requests;

/// <summary>Tells the player, above all screens, that the game waits for its connection, and lets them close it; as long as anybody holds it.</summary>
internal sealed class ConnectionNotice : IDisposable
{
    private static readonly PerGame<List<ConnectionNotice>> held = new(() => []);
    private static readonly PerGame<int> popup = new(() => 0);

    public ConnectionNotice()
    {
        held.Value.Add(this);
        if (held.Value.Count == 1)
        {
            popup.Value = InfoPopup.ShowHostSilent(GameEngine.Platform.Application.Quit);
        }
    }

    public void Dispose()
    {
        if (held.Value.Remove(this) && held.Value.Count == 0)
        {
            InfoPopup.HidePopup(popup.Value);
        }
    }
}
