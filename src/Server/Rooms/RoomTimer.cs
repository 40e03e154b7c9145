namespace Fennow.Server.Rooms;

/// <summary>Lets time pass for the rooms of a running host.</summary>
internal static class RoomTimer
{
    private const int BusyPauseMs = 5;

    // The services also run inside a game that only shows its menu; no deadline is as short as this.
    private const int IdlePauseMs = 1000;

    /// <summary>Goes on after any failure: without it no turn would end, on the whole host.</summary>
    public static async Task RunAsync(RealtimeService service, Action<string> log, CancellationToken stop)
    {
        var lastFailure = "";
        while (!stop.IsCancellationRequested)
        {
            var pause = IdlePauseMs;
            try
            {
                pause = service.Advance() ? BusyPauseMs : IdlePauseMs;
            }
            catch (Exception failure)
            {
                // One that stays is told once, not every second.
                if (failure.Message != lastFailure)
                {
                    lastFailure = failure.Message;
                    log($"The rooms' clock has failed and goes on: {failure}");
                }
            }

            await Task.Delay(pause, stop).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }
}
