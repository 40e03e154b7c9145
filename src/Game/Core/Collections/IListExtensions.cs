using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Collections;

/// <summary>Shuffles lists, and draws from them.</summary>
public static class IListExtensions
{
    /// <summary>Any one of a list that is not empty, with the game's random source.</summary>
    public static T Draw<T>(this IReadOnlyList<T> ts) => ts[GameEngine.Platform.Random.Next(ts.Count)];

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
