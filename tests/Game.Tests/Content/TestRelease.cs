using System.Text;
using Fennow.Game.Content;
using Fennow.Game.Content.Bundles;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core;

namespace Fennow.Game.Tests.Content;

/// <summary>A release of content that a test writes, packed like the real one.</summary>
public static class TestRelease
{
    /// <param name="files">Each is a path and its text. "a&lt;b,c/Shop.xml" also says that the bundle a needs b and c.</param>
    public static VersionData Write(string contentFolder, params (string Path, string Text)[] files)
    {
        var release = new ContentRelease(ShippedContent.FolderIn(contentFolder), Installation.Version);
        foreach (var bundle in files.GroupBy(file => AssetPath.Of(file.Path).AssetBundle))
        {
            var names = bundle.Key.Split('<', ',');
            release.Add(names[0], names[1..], bundle.Select(file => KeyValuePair.Create(AssetPath.Of(file.Path).AssetName, Encoding.UTF8.GetBytes(file.Text))));
        }

        return release.Complete();
    }
}
