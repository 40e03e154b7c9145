using System.Collections;
using Fennow.Engine;

namespace Fennow.Game.Tests;

internal static class SoundRecording
{
    /// <summary>The files of all sounds that play from now on. The set grows as the game runs.</summary>
    public static HashSet<string> RecordSounds(this Platform platform)
    {
        HashSet<string> heard = [];
        platform.Tasks.Start(Listen());
        return heard;

        IEnumerator Listen()
        {
            while (true)
            {
                heard.UnionWith(platform.Sounds.Sources.Where(static source => source.IsPlaying).Select(static source => source.Clip!.File));
                yield return null;
            }
        }
    }
}
