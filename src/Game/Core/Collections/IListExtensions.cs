using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Collections;

/// <summary>Shuffles lists.</summary>
public static class IListExtensions
{
    /// <summary>In place, with the game's random source.</summary>
    public static void Shuffle<T>(this IList<T> ts)
    {
        for (var i = 0; i < ts.Count - 1; i++)
        {
            var other = GameEngine.Platform.Random.Next(i, ts.Count);
            (ts[i], ts[other]) = (ts[other], ts[i]);
        }
    }
}
