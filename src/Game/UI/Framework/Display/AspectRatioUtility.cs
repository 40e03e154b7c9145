/*
 * Compares the viewport's width divided by its height with a short table and keeps the nearest
 * shape for the running game. The result changes only when DetectRatio is called; until then it
 * reads AspectOthers.
 */
using System.Collections.Immutable;
using Fennow.Engine;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.UI.Framework.Display;

/// <summary>Tells which of the common shapes the viewport is closest to.</summary>
public static class AspectRatioUtility
{
    private static readonly PerGame<EAspectRatio> current = new(() => EAspectRatio.AspectOthers);
    private static readonly ImmutableArray<(EAspectRatio Shape, float Ratio)> aspectRatios =
    [
        (EAspectRatio.Aspect4by3, 0.75f),
        (EAspectRatio.Aspect16by9, 0.563f),
        (EAspectRatio.Aspect18_5by9, 0.486f),
    ];

    public enum EAspectRatio
    {
        AspectOthers,
        Aspect4by3,
        Aspect16by9,
        Aspect18_5by9,
    }

    public static EAspectRatio CurrentAspectRatio => current.Value;

    public static void DetectRatio()
    {
        var size = GameEngine.Platform.Screen.Size;
        // 1080 by 1920 gives 0.5625, which is 0.0005 from 0.563, so Aspect16by9 wins.
        current.Value = aspectRatios.MinBy(entry => Math.Abs(entry.Ratio - (size.X / size.Y))).Shape;
    }
}
