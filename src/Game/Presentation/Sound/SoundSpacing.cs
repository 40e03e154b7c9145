namespace Fennow.Game.Presentation.Sound;

/// <summary>
/// Equal sounds that begin together are only louder. So each waits until it is heard as one of its own, a little lower and
/// softer than the one before.
/// </summary>
internal static class SoundSpacing
{
    private const double LeastSeconds = 0.03, MostSeconds = 0.06;
    private const float Lower = 0.975f, Softer = 0.8f;

    /// <summary>Seconds by which the last play may lie ahead and still belong to the same row.</summary>
    private const double LongestRow = 0.5;

    /// <summary>Gives a play of the item its place behind those that have only just begun.</summary>
    public static (SoundArguments Args, float Volume) Place(SoundItem item, SoundArguments args, double now, Random random)
    {
        var start = now + Math.Max(args.DelayBeforeActivation, 0);
        var distance = start - item.LastPlayedTime;
        if (item.Loop || item.LastPlayedTime < 0 || distance < -LongestRow || distance >= item.MinTimeBetweenPlay)
        {
            (item.LastPlayedTime, item.PlaceInRow) = (start, 0);
            return (args, 1);
        }

        item.PlaceInRow++;
        item.LastPlayedTime = Math.Max(start, item.LastPlayedTime + double.Lerp(LeastSeconds, MostSeconds, random.NextDouble()));
        return (
            args with { DelayBeforeActivation = (float)(item.LastPlayedTime - now), Pitch = args.Pitch * MathF.Pow(Lower, item.PlaceInRow) },
            MathF.Pow(Softer, item.PlaceInRow));
    }
}
