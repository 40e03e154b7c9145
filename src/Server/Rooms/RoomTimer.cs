namespace Fennow.Server.Rooms;

/// <summary>Lets time pass for the rooms of a running host.</summary>
internal static class RoomTimer
{
    private const int BusyPauseMs = 5;

    // The services also run inside a game that only shows its menu; no deadline is as short as this.
    private const int IdlePauseMs = 250;

    public static async Task RunAsync(RealtimeService service, CancellationToken stop)
    {
        while (!stop.IsCancellationRequested)
        {
            await Task.Delay(service.Advance() ? BusyPauseMs : IdlePauseMs, stop).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }
}
