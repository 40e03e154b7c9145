/*
 * Writes one line for each stretch of pings, at the start and again whenever the connection
 * reports its health.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Backend.Connection;

namespace Fennow.Game.Diagnostics.Overlays;

/// <summary>Shows how the pings to the services went: the last one, and ever longer stretches of them.</summary>
public sealed class InternetConnectionDisplay : Component
{
    public List<Text> Texts { get; } = [];

    protected override void OnStart()
    {
        // Shows the present state at once instead of waiting for the next event.
        OnHealthUpdate(InternetConnection.Connection());
        Subscribe<Action<IConnectionStatus>>(OnHealthUpdate, h => InternetConnection.HealthUpdate += h, h => InternetConnection.HealthUpdate -= h);
    }

    private void OnHealthUpdate(IConnectionStatus status)
    {
        // Pairs by position, from the shortest stretch to the longest; with fewer texts, the
        // longer ones are not shown.
        foreach (var (text, window) in Texts.Zip([status.Realtime, status.ShortTime, status.MediumTime, status.LongTime]))
        {
            // The share is a fraction, so 0.25 missed reads 75.00%.
            text.Value = $"{(1 - window.MissPingPercent) * 100:F2}% {window.Health * 100:F2}% {window.AveragePing}ms";
        }
    }
}
