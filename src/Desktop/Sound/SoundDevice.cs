using Fennow.Engine;
using Fennow.Engine.Sound;
using Microsoft.Xna.Framework.Audio;

namespace Fennow.Desktop.Sound;

/// <summary>Makes heard what the game's sources play. The game never learns whether it is: without a sound card it is just silent.</summary>
internal sealed class SoundDevice(Platform platform) : IDisposable
{
    /// <summary>Below what the sound card takes; a source beyond them is heard as soon as there is room.</summary>
    private const int MostVoices = 128;

    /// <summary>What is heard lags behind the clock by the frame in which it began, so a voice outlasts a source that has run out.</summary>
    private const double RingingSeconds = 0.5;

    /// <summary>Leaves room for the few sounds that usually meet.</summary>
    private const float MasterVolume = 0.7f;

    private const float RecoveryPerSecond = 0.6f;

    /// <summary>Mixes of up to twenty different sounds peak below this many times the root of their peaks' squares.</summary>
    private const float MostCrest = 1.4f;

    private readonly Dictionary<SoundSource, Voice> voices = [];
    private readonly List<Voice> ringing = [];
    private readonly HashSet<string> missingFiles = [];
    private readonly Dictionary<string, float> peaks = [];
    private bool isDeaf;

    public int VoiceCount => voices.Count + ringing.Count;

    /// <summary>Of the whole mix. It falls at once when the sounds together could clip, and comes back slowly.</summary>
    public float Gain { get; private set; } = MasterVolume;

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (isDeaf)
        {
            return;
        }

        try
        {
            DropEnded();
            var sources = platform.Sounds.Sources;
            peaks.Clear();
            for (var i = 0; i < sources.Count; i++)
            {
                if ((voices.GetValueOrDefault(sources[i]) ?? Begin(sources[i])) is { } voice)
                {
                    voice.KeepSupplied();
                    peaks[voice.File] = peaks.GetValueOrDefault(voice.File) + voice.Peak;
                }
            }

            var peak = PeakOfMix();
            var recovered = Math.Min(MasterVolume, Gain + (RecoveryPerSecond * (float)platform.Clock.RealFrameTime));
            Gain = peak * recovered > 1 ? 1 / peak : recovered;
            foreach (var voice in voices.Values)
            {
                voice.Follow(Gain);
            }
        }
        catch (Exception error) when (error is NoAudioHardwareException or InstancePlayLimitException or DllNotFoundException)
        {
            platform.Log.Warning($"The game is silent: {(error is NoAudioHardwareException ? "the system offers no sound device." : error.Message)}");
            isDeaf = true;
            Dispose();
        }
    }

    public void Dispose()
    {
        foreach (var voice in voices.Values.Concat(ringing))
        {
            voice.Dispose();
        }

        voices.Clear();
        ringing.Clear();
    }

    /// <summary>How loud all sounds are together. The same file twice adds up in full; different sounds hardly ever meet at their peaks.</summary>
    private float PeakOfMix()
    {
        var (sum, squares) = (0f, 0f);
        foreach (var peak in peaks.Values)
        {
            (sum, squares) = (sum + peak, squares + (peak * peak));
        }

        return Math.Min(sum, MostCrest * MathF.Sqrt(squares));
    }

    private void DropEnded()
    {
        var now = platform.Clock.RealTime;
        foreach (var (source, voice) in voices)
        {
            // One that has run out keeps its voice as long as it is listed, or it would be given a new one.
            var isOver = source.HasRunOut ? !platform.Sounds.Sources.Contains(source) : !(source.IsPlaying || source.IsPaused);
            if (isOver || voice.Take != source.Take)
            {
                voices.Remove(source);
                ringing.Add(voice);
            }
        }

        for (var i = ringing.Count - 1; i >= 0; i--)
        {
            // One that was stopped before its end is silent at once.
            if (now - ringing[i].EndsAt is >= 0 and < RingingSeconds)
            {
                ringing[i].KeepSupplied();
            }
            else
            {
                ringing[i].Dispose();
                ringing.RemoveAt(i);
            }
        }
    }

    private Voice? Begin(SoundSource source)
    {
        if (VoiceCount >= MostVoices || !(source.IsPlaying || source.HasRunOut) || source.Clip is not { File: var file } || missingFiles.Contains(file))
        {
            return null;
        }

        if (platform.Assets.Read(file) is not { } content)
        {
            platform.Log.Error($"The sound file {file} is missing.");
            missingFiles.Add(file);
            return null;
        }

        return voices[source] = new Voice(source, file, SampleReader.Open(file, content));
    }
}
