using System.Numerics;

namespace Fennow.Game.Core.Values;

/// <summary>Arithmetic on sets of flags.</summary>
public static class FlagUtil
{
    /// <summary>True when they share any flag, not only when it has all of them.</summary>
    public static bool HasFlag(int flag, int flagToHave) => (flag & flagToHave) != 0;

    public static int MergeFlags(int flag, int flagToMerge) => flag | flagToMerge;

    public static int RemoveFlag(int flag, int flagToRemove) => flag & ~flagToRemove;

    /// <summary>The declared members contained in the value, zero and combined ones included, in ascending order.</summary>
    public static IEnumerable<T> GetFlags<T>(T e)
        where T : struct, Enum => Enum.GetValues<T>().Where(member => e.HasFlag(member));

    public static int BitCount(int i) => BitOperations.PopCount((uint)i);
}
