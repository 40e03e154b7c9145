/*
 * Checks that a content release can be written to a folder and read back. Write adds two bundles
 * and completes the release, which leaves four files: the version data, the manifest and one file
 * per bundle. Reading follows the same chain: the version data names the manifest and the bundle
 * files, and the manifest holds the dependencies.
 */
using System.Text;
using Fennow.Game.Content.Bundles;
using Fennow.Game.Content.Updates;

namespace Fennow.Game.Tests.Content.Bundles;

public sealed class ContentReleaseTests
{
    [Fact]
    public void A_release_reads_back_and_the_same_content_gives_the_same_files()
    {
        using var game = new TestGame();
        var written = Write(game.Folder);
        var names = Directory.GetFiles(game.Folder, "*", SearchOption.AllDirectories).Order().ToArray();
        Assert.Equal(4, names.Length);
        // Writing the same content again must give the same version and add no file, so the names
        // may not depend on time or chance.
        Assert.Equal(written.AssetbundleVersion, Write(game.Folder).AssetbundleVersion);
        Assert.Equal(names, Directory.GetFiles(game.Folder, "*", SearchOption.AllDirectories).Order());

        var versionData = VersionData.Read(File.ReadAllText(Path.Combine(game.Folder, "version_data_1.2.3")));
        Assert.Equal(["ui/icons", "ui/screens"], versionData.FilesInfo.Select(file => file.AssetBundleName));

        var manifest = AssetBundleManifest.Load(Path.Combine(game.Folder, versionData.AssetbundleVersion));
        Assert.Equal(["ui/icons"], manifest.Bundles[1].Dependencies);

        using var screens = BundleFile.Open(Path.Combine(game.Folder, versionData.FilesInfo[1].FileName));
        Assert.Equal("<Screen/>", Encoding.UTF8.GetString(screens.Read("Shop.xml")!));
        Assert.Null(screens.Read("Absent.xml"));
    }

    private static VersionData Write(string folder)
    {
        var release = new ContentRelease(folder, "1.2.3");
        release.Add("ui/icons", [], [new("Gold.svg", [1, 2, 3])]);
        // ui/screens needs ui/icons, and the empty Hub.xml shows that an asset without bytes can
        // be packed.
        release.Add("ui/screens", ["ui/icons"], [new("Shop.xml", "<Screen/>"u8.ToArray()), new("Hub.xml", [])]);
        return release.Complete();
    }
}
