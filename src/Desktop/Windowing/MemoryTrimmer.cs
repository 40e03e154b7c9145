using System.Runtime.InteropServices;
using Fennow.Engine;

namespace Fennow.Desktop.Windowing;

/// <summary>
/// Gives back what loading has left, which the runtime would keep for hours. That holds the game up for some frames, so it
/// waits until nobody notices: until a menu only breathes, and once on each board, which seldom rests for long, until for some
/// seconds the player has done nothing and nothing was loaded, and no piece moves.
/// </summary>
internal sealed class MemoryTrimmer(Platform platform, RestWatch rest)
{
    private const double SecondsOfPause = 3;
    private const double SecondsBetweenMoves = 0.3;

    /// <summary>So many bytes must have been allocated since the last time.</summary>
    private const long WorthIt = 16 << 20;

    /// <summary>A frame that allocates as much is still loading. Any other takes a fiftieth of it.</summary>
    private const long Loading = 1 << 20;

    /// <summary>Only the C library of GNU has it, and only that one keeps the gaps that pictures of many megabytes leave in its heap.</summary>
    private static readonly TrimHeap? trimHeap = NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var address)
        ? Marshal.GetDelegateForFunctionPointer<TrimHeap>(address)
        : null;

    private bool wasAtRest;
    private bool isBoardTrimmed;
    private double lastChange;
    private long allocatedAtTrim;
    private long allocated;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate int TrimHeap(nuint keptAtEnd);

    /// <summary>To be called once a frame.</summary>
    public void EndFrame()
    {
        var (now, hasBoard, before) = (platform.Clock.RealTime, platform.World.MainCamera is not null, allocated);
        allocated = GC.GetTotalAllocatedBytes();
        if (!hasBoard || platform.Input.Events.Count > 0 || allocated - before > Loading)
        {
            (lastChange, isBoardTrimmed) = (now, isBoardTrimmed && hasBoard);
        }

        if ((rest.IsAtRest && !wasAtRest) || (!isBoardTrimmed && now - lastChange > SecondsOfPause && rest.SecondsOfRest > SecondsBetweenMoves))
        {
            isBoardTrimmed = true;
            Trim();
        }

        wasAtRest = rest.IsAtRest;
    }

    private void Trim()
    {
        if (allocated - allocatedAtTrim > WorthIt)
        {
            allocatedAtTrim = allocated;
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            trimHeap?.Invoke(0);
        }
    }
}
