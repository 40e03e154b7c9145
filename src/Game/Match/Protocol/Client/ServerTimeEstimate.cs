namespace Fennow.Game.Match.Protocol.Client;

/// <summary>The service's wrapping clock, counted on by the client's own between two answers. All times are milliseconds.</summary>
internal sealed class ServerTimeEstimate
{
    private int? offset;

    /// <summary>How long the last answer took.</summary>
    public int RoundTrip { get; private set; }

    public int At(long now) => unchecked((int)now + offset.GetValueOrDefault());

    /// <summary>
    /// An answer only tells that it was stamped between the question and now. An estimate that fits stays as it is, so
    /// a slow answer or a stalled frame does not make the turn's timer jump.
    /// </summary>
    public void Correct(int stamp, long askedAt, long now)
    {
        RoundTrip = (int)(now - askedAt);
        var age = offset is null ? RoundTrip / 2 : Math.Clamp(unchecked(At(now) - stamp), 0, Math.Max(RoundTrip, 0));
        offset = unchecked(stamp + age - (int)now);
    }
}
