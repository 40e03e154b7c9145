using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Bundles;
using Fennow.Game.Content;
using Fennow.Game.Content.Bundles;
using Fennow.Game.Core;

namespace Fennow.ContentBuilder.Tests.Bundles;

public sealed class BundleStepsTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("fennow-bundles-").FullName;

    private string Content => Path.Combine(folder, "content");

    private string Output => Path.Combine(folder, "output");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Each_folder_is_a_bundle_that_needs_what_its_templates_name_and_a_circle_is_cut()
    {
        Write("hub/Home.xml", """<Use template="parts/Frame"/>""");
        Write("parts/Frame.xml", """<Area machine="shows/Pop"/>""");
        Write("shows/Pop.json", "{}");
        Write("shows/Back.xml", """<Use template="hub/Home"/>""");
        Write("services/services.json", "{}");

        Pack();
        Assert.Equal(["hub: parts shows", "parts: shows", "shows: "], Released().Select(bundle => $"{bundle.Name}: {string.Join(' ', bundle.Dependencies)}"));
    }

    [Fact]
    public void Only_what_has_changed_is_packed_again_and_no_old_file_stays()
    {
        Write("hub/Home.xml", "<Area/>");
        Write("shop/Shop.xml", "<Area/>");
        Write("gone/Old.xml", "<Area/>");
        Pack();
        Assert.Empty(Pack());

        Directory.CreateDirectory(Path.Combine(Content, "shop", "rows"));
        File.Move(Path.Combine(Content, "shop", "Shop.xml"), Path.Combine(Content, "shop", "rows", "Shop.xml"));
        Directory.Delete(Path.Combine(Content, "gone"), recursive: true);

        Assert.Equal(["bundle shop", "release"], Pack());
        Assert.Equal(["hub", "shop"], Released().Select(bundle => bundle.Name));
        Assert.Equal(4, Directory.GetFiles(ShippedContent.FolderIn(Output)).Length);
    }

    private void Write(string path, string text)
    {
        var file = new FileInfo(Path.Combine(Content, path));
        file.Directory!.Create();
        File.WriteAllText(file.FullName, text);
    }

    /// <summary>The steps that ran.</summary>
    private string[] Pack()
    {
        var log = new StringWriter();
        BundleSteps.Run(new Build(Output, log), Output, BundlePlan.Of(Content, Output));
        return [.. log.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line[..16].Trim())];
    }

    private IReadOnlyList<AssetBundleManifest.Bundle> Released()
    {
        var release = ShippedContent.FolderIn(Output);
        return AssetBundleManifest.Load(Path.Combine(release, AssetBundlePlugin.GetLocalVersionData(release, Installation.Version).AssetbundleVersion)).Bundles;
    }
}
