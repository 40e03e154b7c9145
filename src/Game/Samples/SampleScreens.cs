using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Tasks;
using Fennow.Game.Core;

namespace Fennow.Game.Samples;

/// <summary>Opens the <see cref="StandaloneSample"/>s.</summary>
public static class SampleScreens
{
    public static IEnumerable<string> Names =>
        Sample.Listed.Values.OfType<StandaloneSample>().Select(static sample => sample.Name).Order(StringComparer.Ordinal);

    /// <param name="platform">One that has what is <see cref="StartUp.BuiltIn"/> and nothing else yet.</param>
    public static FrameTask Open(Platform platform, string name)
    {
        platform.MakeCurrent();
        platform.Assets.Add(new FolderSource(Installation.AuthoredContent));
        return platform.Tasks.Start(((StandaloneSample)Sample.Listed[name]).Show(platform));
    }
}
