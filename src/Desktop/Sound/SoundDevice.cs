using Fennow.Engine;
using Fennow.Engine.Sound;
using Microsoft.Xna.Framework.Audio;

namespace Fennow.Desktop.Sound;

/// <summary>Makes heard what the game's sources play. The game never learns whether it is: without a sound card it is just silent.</summary>
internal sealed class SoundDevice(Platform platform) : IDisposable
{
    /// <summary>Below what the sound card takes; a source beyond them is heard as soon as there is room.</summary>
    private const int MostVoices = 128;

    private readonly Dictionary<SoundSource, Voice> voices = [];
    private readonly HashSet<string> missingFiles = [];
    private bool isDeaf;

    public int VoiceCount => voices.Count;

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
            for (var i = 0; i < sources.Count; i++)
            {
                (voices.GetValueOrDefault(sources[i]) ?? Begin(sources[i]))?.Follow();
            }
        }
        catch (Exception error) when (error is NoAudioHardwareException or InstancePlayLimitException or DllNotFoundException)
        {
            platform.Log.Warning($"The game is silent: {error.Message}");
            isDeaf = true;
            Dispose();
        }
    }

    public void Dispose()
    {
        foreach (var voice in voices.Values)
        {
            voice.Dispose();
        }

        voices.Clear();
    }

    private void DropEnded()
    {
        foreach (var (source, voice) in voices)
        {
            if (voice.Take != source.Take || !(source.IsPlaying || source.IsPaused))
            {
                voice.Dispose();
                voices.Remove(source);
            }
        }
    }

    private Voice? Begin(SoundSource source)
    {
        if (voices.Count >= MostVoices || !source.IsPlaying || source.Clip is not { File: var file } || missingFiles.Contains(file))
        {
            return null;
        }

        if (platform.Assets.Read(file) is not { } content)
        {
            platform.Log.Error($"The sound file {file} is missing.");
            missingFiles.Add(file);
            return null;
        }

        return voices[source] = new Voice(source, SampleReader.Open(file, content));
    }
}
