using Fennow.Engine;
using Fennow.Engine.World;

namespace Fennow.Desktop.Windowing;

/// <summary>
/// Tells when a menu or a board only breathes: for some seconds the player has done nothing, no part of the interface and no
/// piece has appeared or gone, and no piece has moved or acted. Half as many frames then look the same.
/// </summary>
internal sealed class RestWatch(Platform platform)
{
    private const double SecondsToRest = 3;

    private int lastContent;
    private double lastChange;

    public bool IsAtRest => SecondsOfRest > SecondsToRest;

    public double SecondsOfRest { get; private set; }

    /// <summary>As few frames a second as still look smooth. In a menu, a hero only breathes, for which drawn films have twelve; on a board, gems turn.</summary>
    public int FewestFrames => HasGesture ? 30 : platform.World.MainCamera is null ? 12 : 20;

    /// <summary>Whether a figure does something that it does only once, as the hub's hero stirs now and then.</summary>
    private bool HasGesture
    {
        get
        {
            for (var i = 0; i < platform.World.Renderers.Count; i++)
            {
                if (platform.World.Renderers[i] is Figure { Animator.Layers: [{ State.Loops: false, NormalizedTime: < 1 }, ..] })
                {
                    return true;
                }
            }

            return false;
        }
    }

    public void EndFrame()
    {
        var (now, content) = (platform.Clock.RealTime, HashCode.Combine(platform.Interface.Drawing.ContentVersion, BoardContent()));
        if (content != lastContent || platform.Input.Events.Count > 0)
        {
            (lastContent, lastChange) = (content, now);
        }

        SecondsOfRest = now - lastChange;
    }

    /// <summary>Differs from an earlier reading when the camera or a piece has moved, or a piece does something else.</summary>
    private int BoardContent()
    {
        if (platform.World.MainCamera is not { } camera)
        {
            return 0;
        }

        var content = new HashCode();
        content.Add(camera.View);
        content.Add(camera.Shift);
        for (var i = 0; i < platform.World.Renderers.Count; i++)
        {
            if (platform.World.Renderers[i] is Figure figure)
            {
                content.Add(figure.Transform.Position);
                content.Add(figure.Animator.Layers is [var layer, ..] ? layer.State : null);
            }
        }

        return content.ToHashCode();
    }
}
