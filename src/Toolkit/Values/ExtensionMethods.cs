using System.Numerics;
using Fennow.Game.Core.Values;

namespace Fennow.Toolkit.Values;

/// <summary>Takes a set of flags apart.</summary>
public static class ExtensionMethods
{
    /// <summary>The members of a single bit that are set, in ascending order.</summary>
    public static IEnumerable<T> GetUniqueFlags<T>(this T flags)
        where T : struct, Enum =>
        FlagUtil.GetFlags(flags).Where(member => BitOperations.PopCount((uint)Convert.ToInt64(member)) == 1);
}
