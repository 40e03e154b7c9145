using System.Collections;
using System.Collections.Frozen;
using Fennow.Engine;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Samples;

/// <summary>What <c>./play --screen NAME</c> opens. Its procedure ends when there is all to see; the screen stays.</summary>
internal abstract record Sample(string Name)
{
    /// <summary>The samples of all subjects, by name.</summary>
    public static FrozenDictionary<string, Sample> Listed { get; } = typeof(Sample).Assembly.GetTypes()
        .Where(static type => type.IsClass && type.IsAssignableTo(typeof(ISampleList)))
        .SelectMany(static type => ((ISampleList)Activator.CreateInstance(type)!).Samples)
        .ToDictionary(static sample => sample.Name)
        .ToFrozenDictionary();
}

/// <summary>Builds its screen on a bare platform, without modules or services.</summary>
internal sealed record StandaloneSample(string Name, Func<Platform, IEnumerator> Show) : Sample(Name);

/// <summary>Opens a screen of the screen manager in the menu of a new player.</summary>
/// <param name="State">For a further sample of the same screen: "night" makes the name "HudScreen-night".</param>
internal sealed record ManagedSample(EScreen Screen, Func<IEnumerator> Open, string? State = null) : Sample(State is null ? $"{Screen}" : $"{Screen}-{State}")
{
    /// <summary>For a screen that only needs its parameters.</summary>
    public static ManagedSample With(EScreen screen, Func<IScreenControllerInfo?> info, string? state = null) =>
        By(screen, () => ManagedScreenSamples.Show(screen, info()), state);

    /// <summary>For a screen that one call opens.</summary>
    public static ManagedSample By(EScreen screen, Action open, string? state = null) => new(screen, () => Call(open), state);

    private static IEnumerator Call(Action action)
    {
        action();
        yield break;
    }
}
