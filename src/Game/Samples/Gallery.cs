using System.Collections;
using Fennow.Engine;

namespace Fennow.Game.Samples;

/// <summary>Every widget of the theme in every state, on one page.</summary>
internal static class Gallery
{
    public static IEnumerator Show(Platform platform)
    {
        platform.Scenes.Load("screens/gallery/Gallery");
        yield break;
    }
}
