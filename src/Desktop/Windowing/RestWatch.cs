using Fennow.Engine;

namespace Fennow.Desktop.Windowing;

/// <summary>
/// Tells when a menu only breathes: for some seconds the player has done nothing, and nothing has appeared or gone. Half as
/// many frames then look the same. A match is never at rest, since its pieces may move at any time.
/// </summary>
internal sealed class RestWatch(Platform platform)
{
    private const double SecondsToRest = 3;

    private int contentVersion;
    private double lastChange;

    /// <summary>To be asked once a frame.</summary>
    public bool IsAtRest()
    {
        var (now, version) = (platform.Clock.RealTime, platform.Interface.Drawing.ContentVersion);
        if (version != contentVersion || platform.Input.Events.Count > 0 || platform.World.MainCamera is not null)
        {
            (contentVersion, lastChange) = (version, now);
        }

        return now - lastChange > SecondsToRest;
    }
}
