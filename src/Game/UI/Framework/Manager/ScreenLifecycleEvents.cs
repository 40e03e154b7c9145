using Fennow.Engine;

namespace Fennow.Game.UI.Framework.Manager;

/// <summary>The five moments of a screen's life that others can listen to.</summary>
internal sealed class ScreenLifecycleEvents(Log log)
{
    public ScreenEvents Loaded { get; } = new(log, static half => half.OnLoaded());

    public ScreenEvents Reveal { get; } = new(log, static half => half.OnReveal());

    public ScreenEvents Revealed { get; } = new(log, static half => half.OnRevealed());

    public ScreenEvents Hide { get; } = new(log, static half => half.OnHide());

    public ScreenEvents Hidden { get; } = new(log, static half => half.OnHidden());
}
