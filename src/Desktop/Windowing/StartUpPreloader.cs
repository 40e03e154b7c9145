using Fennow.Engine.UI;
using Microsoft.Xna.Framework;

namespace Fennow.Desktop.Windowing;

/// <summary>
/// All that the first frame needs besides a window. It is made on another thread, because opening the window alone
/// takes most of the time that a start may take. The window's thread leaves the platform alone until <see cref="Finish"/>.
/// </summary>
internal sealed class StartUpPreloader : IDisposable
{
    private readonly Task<(Session Session, Rectangle LastPlace)> made;
    private readonly Task<AtlasReader> begun;

    public StartUpPreloader(Func<Session> makeSession)
    {
        made = Task.Run(() =>
        {
            var session = makeSession();
            return (session, WindowPlacement.Recall(session.Platform.Preferences));
        });
        begun = made.ContinueWith(_ => Begin(), TaskScheduler.Default);
    }

    public Session Session => made.GetAwaiter().GetResult().Session;

    /// <summary>Where the player left the window.</summary>
    public Rectangle LastPlace => made.GetAwaiter().GetResult().LastPlace;

    /// <summary>Waits until the first screen is built.</summary>
    /// <returns>A reader that has begun with the atlases of that screen.</returns>
    public AtlasReader Finish() => begun.GetAwaiter().GetResult();

    public void Dispose()
    {
        Task.WaitAny(begun);
        Session.Dispose();
    }

    private AtlasReader Begin()
    {
        var platform = Session.Platform;
        Session.Begin();
        platform.Interface.Arrange();
        var atlases = new AtlasReader(platform);
        foreach (var item in platform.Interface.Drawing.Items)
        {
            if (item.Source is Image image && platform.Sprites.TryFind(image.Sprite, out var sprite))
            {
                atlases.ReadAhead(sprite.Atlas, firstLevel: 1);
            }
        }

        return atlases;
    }
}
