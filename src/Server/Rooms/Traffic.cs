namespace Fennow.Server.Rooms;

/// <summary>What an account may send to the rooms, over all of its connections: a new one begins no new count.</summary>
internal sealed class Traffic(RoomSettings settings)
{
    /// <summary>A slow machine or line sends late, and then what it has to say of many seconds at once.</summary>
    private const int SecondsAtOnce = 10;

    /// <summary>In messages. A search reads accounts and may begin a match; a game sends a few, and then plays for minutes.</summary>
    private const int PriceOfSearch = 20;

    private readonly Allowance messages = new(settings.messagesPerSecond, SecondsAtOnce * settings.messagesPerSecond);
    private readonly Allowance bytes = new(settings.bytesPerSecond, SecondsAtOnce * settings.bytesPerSecond);

    /// <returns>False when that is too much.</returns>
    public bool TryTake(int length, long now) => messages.TryTake(1, now) && bytes.TryTake(length, now);

    public bool TryTakeSearch(long now) => messages.TryTake(PriceOfSearch, now);

    /// <summary>Whether all of it has come back, so that a new count is the same.</summary>
    public bool HasRested(long now) => messages.IsWhole(now) && bytes.IsWhole(now);
}
