/*
 * Checks how assets are loaded from bundles, shared between requests and released again. Every
 * test starts with a game built on the small set of bundles in the game field. Load asks for a
 * Note and runs three frames; Loaded tells which of the bundles a, b and c are in memory at that
 * moment. Requests hold their bundle and what it needs until they are unloaded, so most tests turn
 * on the order of Load and Unload.
 */
using Fennow.Engine.Assets;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Content;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tests.Content.Bundles;

public sealed class ContentStoreTests : IDisposable
{
    /// <summary>
    /// The part before the slash names the bundle, and after "&lt;" come the bundles it needs: a
    /// needs b and c, and b needs c. ui.hd and ui.sd are two variants of one bundle, ui.
    /// </summary>
    private readonly TestGame game = TestGame.WithBundles(
        ("a<b,c/Note.json", """{ "text": "a", "next": "b/Note" }"""),
        ("b<c/Note.json", """{ "text": "b" }"""),
        ("c/Note.json", """{ "text": "c" }"""),
        ("c/Note/Inner.json", """{ "text": "inner" }"""),
        ("ui.hd/Note.json", """{ "text": "sharp" }"""),
        ("ui.sd/Note.json", """{ "text": "small" }"""),
        // A placeholder that a template still names does no harm.
        ("screens/Shop.xml", """<Area class="FakeMetadata"><Use template="parts/Title" term="Shop/title"/></Area>"""),
        ("parts/Title.xml", """<Text name="title"/>"""),
        ("texts/en/shop.json", """{ "Shop": { "title": "Market" } }"""));

    private static IAssetBundleModule Content => GameEngine.AssetBundleModule;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_screen_comes_out_of_its_bundle_with_parts_and_texts_of_others()
    {
        var request = Content.GetAsset<Template>(AssetPath.Of("screens/Shop"));
        var readyCount = 0;
        request.Ready += () => readyCount++;
        game.Run(frames: 3);

        Assert.Equal(1, readyCount);
        Assert.Equal("Market", request.Asset!.Instantiate(game.Platform).GetInChildren<Text>()!.Value);
        Assert.Empty(game.Log);
    }

    [Fact]
    public void A_bundle_and_what_it_needs_stay_until_the_last_request_is_given_back()
    {
        var (first, second) = (Load("a/Note"), Load("a/Note"));
        Assert.Same(first.Asset, second.Asset);
        Assert.Equal(new AssetPath("Note", "b"), first.Asset!.Next);

        // Giving a request back twice counts once. If it counted twice, the second request would
        // lose its bundles here.
        first.Unload();
        first.Unload();
        Assert.Equal("a b c", Loaded());
        Assert.Equal("Cannot yield on an unloaded request", Assert.ThrowsAny<Exception>(() => first.MoveNext()).Message);

        // The request for c/Note keeps c alive by itself when a and b go.
        var (kept, shared) = (second.Asset, Load("c/Note"));
        second.Unload();
        Assert.Equal("c", Loaded());
        shared.Unload();
        Assert.Equal("", Loaded());
        // A new object shows that the asset was really released and read again, not kept
        // somewhere.
        Assert.NotSame(kept, Load("a/Note").Asset);
    }

    [Fact]
    public void A_request_joins_a_load_that_was_given_up()
    {
        var abandoned = Content.GetAsset<Note>(AssetPath.Of("a/Note"));
        // Unloaded before a frame has run, so the load is still under way when the next request
        // asks for the same asset.
        abandoned.Unload();
        var request = Load("a/Note");

        Assert.Equal(("a", false), (request.Asset?.Text, abandoned.Complete));
        request.Unload();
        // One Unload empties the store, so the abandoned request left no claim behind.
        Assert.Equal("", Loaded());
    }

    [Fact]
    public void A_damaged_bundle_ends_its_requests_with_an_error_and_is_tried_again_later()
    {
        // Shows that the bundle is sound and leaves it unloaded, so that the next request has to
        // read the file again.
        Load("c/Note").Unload();
        var file = Directory.GetFiles(ShippedContent.FolderIn(game.Folder), "c_*").Single();
        var sound = File.ReadAllBytes(file);
        File.WriteAllBytes(file, sound[..20]);

        var request = Load("c/Note");
        Assert.Equal((true, null), (request.Complete, request.Asset));
        Assert.StartsWith($"AssetBundle load for [{file}] failed with error: ", request.Error?.Message);

        // The failed request is given back first; the next one then reads the restored file and
        // does not get the old error.
        request.Unload();
        File.WriteAllBytes(file, sound);
        Assert.Equal("c", Load("c/Note").Asset?.Text);
    }

    [Fact]
    public void An_unreadable_manifest_fails_the_module_until_a_retry_reads_it()
    {
        var update = new Game.Content.Updates.GameUpdater_StreamingAssets(GameEngine.CoroutineRunner, ShippedContent.FolderIn(game.Folder), Installation.Version)
            .Update(validateIntegrity: true);
        var manifest = Path.Combine(update.AssetBundleUrl, update.VersionData!.AssetbundleVersion);
        File.Move(manifest, manifest + ".away");
        using var module = new AssetBundleModule(update);

        module.Initialize();
        Assert.Equal(1, module.InitilizationError?.ErrorCode);
        // Clearing the error does not make the module ready; that takes another Initialize with
        // the manifest back in place. Once it has succeeded, Initialize returns null.
        module.ResetError();
        Assert.False(module.InitSuccess);

        File.Move(manifest + ".away", manifest);
        module.Initialize();
        Assert.True(module.InitSuccess);
        Assert.Null(module.Initialize());
    }

    [Fact]
    public void A_variant_is_chosen_while_its_bundle_is_not_loaded()
    {
        Assert.Equal(["hd", "sd"], Content.VariantNames);
        var request = Load("ui/Note");
        Assert.Equal("sharp", request.Asset?.Text);
        Assert.Throws<InvalidOperationException>(() => Content.SetVariant("sd"));

        request.Unload();
        // The name matches regardless of case, and an unknown one is ignored, so sd stays chosen
        // and the text is "small".
        Content.SetVariant("SD");
        Content.SetVariant("unknown");
        Assert.Equal("small", Load("ui/Note").Asset?.Text);
    }

    [Fact]
    public void An_asset_can_come_with_what_stands_in_it()
    {
        var request = Content.GetAssetWithSubAssets<Note>(AssetPath.Of("c/Note"));
        game.Run(frames: 3);
        // The asset itself comes first, then c/Note/Inner, which lies below its path.
        Assert.Equal(["c", "inner"], request.Assets!.Select(note => note.Text));
    }

    [Fact]
    public void A_path_that_names_nothing_is_refused()
    {
        // Each path lacks something else: null has nothing, "Note" has no bundle, "scenes/" has no
        // name, and z/Note names a bundle that does not exist.
        Assert.Throws<NullAssetPathException>(() => Content.GetAsset<Note>(null));
        Assert.Throws<EmptyAssetPathException>(() => Content.GetAsset<Note>(AssetPath.Of("Note")));
        Assert.Throws<EmptyScenePathException>(() => Content.GetScene(ScenePath.Of("scenes/")));
        Assert.Equal("Missing assetbundle: z", Assert.ThrowsAny<Exception>(() => Load("z/Note")).Message);

        List<Finding> findings = [];
        // In a file the same mistake does not throw; it gives one finding, whose text shows a
        // well-formed path as an example.
        game.Platform.AssetReader.Read<Note>("""{ "next": "Note" }""", "Note.json", findings);
        Assert.Contains("screens/framework/PopupPrompt", Assert.Single(findings).ToString());
    }

    /// <summary>
    /// Three frames are enough for a bundle and its dependencies here. The request is returned even
    /// if it failed, so callers check Asset or Error, and they must unload it.
    /// </summary>
    private IAssetRequest<Note> Load(string path)
    {
        var request = Content.GetAsset<Note>(AssetPath.Of(path));
        game.Run(frames: 3);
        return request;
    }

    /// <summary>Only a loaded bundle answers at once.</summary>
    private static string Loaded() => string.Join(' ', "abc".Where(bundle =>
    {
        // No frame runs between asking and reading Complete, so a bundle that would have to be
        // loaded first reads as false. The Unload keeps the probe from holding what it looks at.
        var request = Content.GetAsset<Note>(AssetPath.Of($"{bundle}/Note"));
        var isLoaded = request.Complete;
        request.Unload();
        return isLoaded;
    }));

    public sealed record Note(string Text = "", AssetPath? Next = null);
}
