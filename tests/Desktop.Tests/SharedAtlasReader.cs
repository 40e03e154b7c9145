/*
 * Holds the pixels in a static dictionary, by name and first level, which outlives the single
 * reader.
 */
using System.Collections.Concurrent;
using Fennow.Engine;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Desktop.Tests;

/// <summary>Unpacks each atlas once for all drawing tests.</summary>
internal sealed class SharedAtlasReader(Platform platform) : AtlasReader(platform)
{
    private static readonly ConcurrentDictionary<(string Name, int FirstLevel), AtlasPixels> unpacked = [];

    /// <summary>
    /// Threads that ask at once may each unpack, but GetOrAdd gives them all one stored result.
    /// </summary>
    protected override AtlasPixels Read(string name, int firstLevel) =>
        unpacked.GetOrAdd((name, firstLevel), atlas => base.Read(atlas.Name, atlas.FirstLevel));
}
