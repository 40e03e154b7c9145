using Fennow.Engine.Input;
using Fennow.Game.Diagnostics.Console;

namespace Fennow.Toolkit.Interface;

/// <summary>A console for a template of its own, which opens and closes by keys of its own.</summary>
public sealed class GameDebugConsole : DebugConsole
{
    private const double ActivationDelay = 1;

    private double activatableFrom;

    public Key Key { get; set; } = Key.D;

    /// <summary>What has to be held meanwhile.</summary>
    public KeyModifiers AltKey { get; set; } = KeyModifiers.Shift;

    public override void Update()
    {
        base.Update();
        var now = Platform.Clock.RealTime;
        if (now >= activatableFrom && Platform.Input.Events.OfType<KeyPressed>().Any(pressed => pressed.Key == Key && pressed.Modifiers == AltKey))
        {
            activatableFrom = now + ActivationDelay;
            Activate();
        }
    }
}
