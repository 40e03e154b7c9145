using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Tests.Match.Ai;

namespace Fennow.Bench;

/// <summary>Lets two bots play until a hero has fallen, and tells what would disturb a listener in the last minute.</summary>
internal static class SoundMatchBench
{
    private const double FrameTime = 1 / 60d, Minute = 60;

    /// <summary>Seconds between two voice lines that are heard as one chatter.</summary>
    private const double Breath = 1;

    /// <summary>Seconds before and after the kill sequence begins in which its blow is heard.</summary>
    private const double Before = 1, After = 3;

    /// <summary>Seconds over which loudness is felt.</summary>
    private const double Felt = 0.2;

    public static void Run(int seed)
    {
        using var league = new BotLeague { FrameSeconds = FrameTime };
        var (track, kill) = (new SoundTrack(league.Game.Platform, FrameTime), (double?)null);
        KillHeroSequence.Begin.AddListener(() => kill ??= track.Seconds);
        league.FrameRun += _ =>
        {
            if (track.Seconds < (kill + After ?? double.MaxValue))
            {
                track.Add();
            }
        };

        // Some matches are won by running.
        for (; kill is null; seed++)
        {
            league.Play(seed);
        }

        Print(track, kill.Value);
    }

    private static void Print(SoundTrack track, double kill)
    {
        var voices = track.Starts.Where(static sound => sound.Id.StartsWith("voice_", StringComparison.Ordinal)).ToList();
        var crowded = voices.Zip(voices.Skip(1)).Count(static pair => pair.Second.At - pair.First.At < Breath);
        var kinds = voices.CountBy(static sound => sound.Id[(sound.Id.LastIndexOf('_') + 1)..]).OrderByDescending(static kind => kind.Value).Select(static kind => $"{kind.Value} {kind.Key}");
        Console.WriteLine($"{track.Seconds:0} s of bot matches: {voices.Count * Minute / track.Seconds:0} voice lines a minute, {crowded} of {voices.Count} less than {Breath} s after the one before");
        Console.WriteLine($"  {string.Join(", ", kinds)}");

        var start = Math.Max(0, track.Seconds - Minute);
        var heard = track.Starts.Where(sound => sound.At >= start).ToList();
        var together = heard.GroupBy(static sound => (sound.At, sound.Id)).Where(static equal => equal.Count() > 1).Select(static equal => equal.Key.Id).ToList();
        var repeated = voices.Where(sound => sound.At >= start).GroupBy(static sound => sound.Id)
            .Where(static line => line.Zip(line.Skip(1)).Any(static pair => pair.First.File == pair.Second.File)).Select(static line => line.Key).ToList();
        Console.WriteLine($"The last {track.Seconds - start:0} s of a match, with {heard.Count} sounds:");
        Console.WriteLine($"  equal sounds that began in one frame: {Names(together)}");
        Console.WriteLine($"  voice lines with the same take twice in a row: {Names(repeated)}");

        var from = (int)(start * SoundTrack.Rate);
        var peak = Math.Max(TruePeak(track.Left[from..]), TruePeak(track.Right[from..]));
        Console.WriteLine($"  true peak: {20 * Math.Log10(peak):0.0} dB of full scale, before the game turns a loud mix down");

        var moments = Loudness([.. track.Left[from..].Zip(track.Right[from..], static (left, right) => (left + right) / 2)])
            .Select((loudness, index) => (At: start + (index * Felt), Loudness: loudness)).OrderByDescending(static moment => moment.Loudness).ToList();
        bool IsBlow(double at) => at > kill - Before && at < kill + After;
        foreach (var (title, moment) in new[] { ("the killing blow", moments.First(moment => IsBlow(moment.At))), ("the loudest besides", moments.First(moment => !IsBlow(moment.At))) })
        {
            var names = heard.Where(sound => sound.At > moment.At - (3 * Felt) && sound.At < moment.At + Felt).Select(static sound => sound.Id);
            Console.WriteLine($"  {title}: {moment.Loudness:0.0} dB at {moment.At - start:0.0} s, with {Names(names)}");
        }
    }

    private static string Names(IEnumerable<string> names) => string.Join(", ", names.Distinct().DefaultIfEmpty("none"));

    /// <summary>In decibels for each fifth of a second, weighed as the ear does: it hardly hears the lowest lows.</summary>
    private static IEnumerable<double> Loudness(float[] sound)
    {
        var spectrogram = new Spectrogram(sound, SoundTrack.Rate);
        var weights = spectrogram.Moments[0].Select((_, band) => Weight(spectrogram.HertzOf(band))).ToArray();
        var perMoment = spectrogram.Moments.Select(moment => moment.Zip(weights, static (power, weight) => power * weight).Sum());
        return perMoment.Chunk((int)(Felt * spectrogram.MomentsPerSecond)).Select(static moments => 10 * Math.Log10(moments.Average() + 1e-12));
    }

    private static double Weight(double hertz) => Math.Pow(hertz * hertz / ((hertz * hertz) + (38 * 38)), 2) * (1 + (1.5 * hertz * hertz / ((hertz * hertz) + (1680 * 1680))));

    /// <summary>Also between the samples, where a sound card's filter may swing higher.</summary>
    private static double TruePeak(List<float> sound)
    {
        const int Reach = 8, Between = 4;
        var highest = (double)sound.Max(Math.Abs);
        var peak = highest;
        for (var i = Reach; i < sound.Count - Reach; i++)
        {
            if (Math.Abs(sound[i]) < highest * 0.7)
            {
                continue;
            }

            for (var step = 1; step < Between; step++)
            {
                var value = 0d;
                for (var tap = 1 - Reach; tap <= Reach; tap++)
                {
                    var distance = Math.PI * (((double)step / Between) - tap);
                    value += sound[i + tap] * Math.Sin(distance) / distance * (0.5 + (0.5 * Math.Cos(distance / (Reach + 1))));
                }

                peak = Math.Max(peak, Math.Abs(value));
            }
        }

        return peak;
    }
}
