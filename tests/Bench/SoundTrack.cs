using System.Text.RegularExpressions;
using Fennow.Engine;
using Fennow.Engine.Sound;

namespace Fennow.Bench;

/// <summary>Mixes what a game plays, frame by frame, as the sound card would, and notes what begins when.</summary>
internal sealed class SoundTrack(Platform platform, double frameTime)
{
    public const int Rate = 44_100;

    /// <summary>That of the game's whole mix while nothing would clip.</summary>
    private const float MasterVolume = 0.7f;

    private static readonly Dictionary<string, Recording> files = [];

    private readonly Dictionary<SoundSource, int> takes = [];
    private readonly int frameLength = (int)Math.Round(frameTime * Rate);

    public List<float> Left { get; } = [];

    public List<float> Right { get; } = [];

    public List<(double At, string Id, string File)> Starts { get; } = [];

    public double Seconds => (double)Left.Count / Rate;

    /// <summary>After each frame.</summary>
    public void Add()
    {
        var (left, right) = (new float[frameLength], new float[frameLength]);
        foreach (var source in platform.Sounds.Sources.Where(static source => source is { IsPlaying: true, Clip: not null }))
        {
            var file = source.Clip!.File;

            // Take 0 of a voice is silent.
            if (!file.EndsWith("_0.wav", StringComparison.Ordinal) && (!takes.TryGetValue(source, out var take) || take != source.Take))
            {
                takes[source] = source.Take;
                Starts.Add((Seconds, Regex.Replace(Path.GetFileNameWithoutExtension(file), @"_\d+$", ""), file));
            }

            if (!files.TryGetValue(file, out var recording))
            {
                files[file] = recording = Recording.Read(file, platform.Assets.Read(file)!);
            }

            var volume = source.IsMuted ? 0 : Math.Clamp(source.Volume, 0, 1) * MasterVolume;
            for (var i = 0; i < frameLength && volume > 0; i++)
            {
                var place = (source.Time * Rate) + (i * source.Pitch);
                var index = (int)place;
                if (source.Loops)
                {
                    index %= recording.Left.Length;
                }

                if (index + 1 < recording.Left.Length)
                {
                    var part = (float)(place - Math.Floor(place));
                    left[i] += volume * float.Lerp(recording.Left[index], recording.Left[index + 1], part);
                    right[i] += volume * float.Lerp(recording.Right[index], recording.Right[index + 1], part);
                }
            }
        }

        Left.AddRange(left);
        Right.AddRange(right);
    }
}
