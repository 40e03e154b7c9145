/*
 * Runs content updates from a local server into the cache on disk and checks what is left there,
 * also after faults and interruptions. Publish writes a release into the served folder, Start
 * begins an update, and Update carries it to its end through RunUntil and RunFrame. Offline does
 * the same while hasInternet is false, which shows whether the cache alone is enough to start. The
 * constructor has to set up the downloader and the bundle plugin first, since the helpers go
 * through AssetBundlePlugin.Instance.
 */
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Content.Downloads;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core;
using static Fennow.Game.Tests.Content.LocalContentServer;

namespace Fennow.Game.Tests.Content.Updates;

public sealed class ContentUpdateTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly LocalContentServer server;
    private readonly List<FrameTask> tasks = [];
    private bool hasInternet = true;

    public ContentUpdateTests()
    {
        // The folder need not exist yet, as the server looks for a file only when it is asked for
        // one.
        server = new LocalContentServer(Published);
        FileDownloaderPlugin.Init(game.Platform.Log, 2, 2, () => hasInternet);
        AssetBundlePlugin.Init(
            procedure =>
            {
                // Keeps a hold on each task that the plugin starts, so that EndProgram can stop it
                // halfway.
                var task = game.Platform.Tasks.Start(procedure);
                tasks.Add(task);
                return task;
            },
            new AssetBundleDownloader(),
            () => hasInternet,
            game.Platform.Log);
    }

    private string Published => Path.Combine(game.Folder, "published");

    /// <summary>Where the content server has what this system asks for.</summary>
    private string PublishedRelease => AssetBundlePlugin.GenerateAssetBundleSourceUrl(Published, ShippedContent.Environment);

    private static string VersionFile => VersionData.GetFileName(Installation.Version);

    public void Dispose()
    {
        server.Dispose();
        game.Dispose();
    }

    [Fact]
    public void An_update_fetches_only_what_has_changed_and_its_content_is_then_what_the_game_reads()
    {
        Assert.Equal(Publish("old").FilesInfo.Sum(file => file.FileSize), Size());
        Assert.Equal(GameUpdateCode.success, Update().Code);

        var news = Publish("new", changed: 1);
        // Only pack0 differs. The manifest is fetched too, as the list below shows, but is not
        // part of this size.
        Assert.Equal(news.FilesInfo[0].FileSize, Size());
        server.Asked.Clear();
        var update = Update();

        // The order matters: version data first, to tell what has changed, then the bundle, then
        // the manifest.
        Assert.Equal([VersionFile, news.FilesInfo[0].FileName, news.AssetbundleVersion], server.Asked);
        Assert.Equal((true, EUpdateStep.Complete), (update.Complete, update.EUpdateStep));
        AssertCacheIsWhatIsPublished();
        using var content = new AssetBundleModule(update);
        content.Initialize();
        Assert.Equal("new 0", game.Platform.Assets.ReadText("pack0/Note.txt"));
    }

    [Fact]
    public void Without_internet_only_a_complete_cache_starts()
    {
        var release = Publish("old");
        Assert.Equal(GameUpdateCode.versionDataMissing, Offline().Code);
        Update();
        Assert.Equal(GameUpdateCode.success, Offline().Code);

        // The cached version data is still there, so the code now speaks of missing files and not
        // of missing version data.
        File.Delete(Path.Combine(AssetBundlePlugin.CacheDirectory, release.FilesInfo[2].FileName));
        Assert.Equal(GameUpdateCode.noInternetToDownloadFiles, Offline().Code);
    }

    [Theory]
    [InlineData("")]
    [InlineData("pack3")]
    [InlineData("manifest")]
    public void Wherever_the_program_ends_nothing_half_written_passes_and_the_next_update_completes(string cutOff)
    {
        HashSet<EUpdateStep> steps = [];
        // Each round begins with a complete old cache and stops the update to the new release one
        // frame later than the round before. The loop ends after the first round in which the
        // update was over by itself.
        for (var frames = 0; ; frames++)
        {
            Publish($"old {frames}");
            Update();
            Publish("new");
            server.FaultOf = name => cutOff.Length > 0 && name.StartsWith(cutOff) ? Fault.CutOff : Fault.None;
            var update = Start();
            for (var i = 0; i < frames; i++)
            {
                RunFrame();
            }

            // Read before EndProgram, which stops the task and would blur whether it had ended on
            // its own.
            var wasOver = update.Task.IsOver;
            steps.Add(update.EUpdateStep);
            EndProgram();

            // Twice: the first start must not wipe out what tells the second that a file is cut off.
            Offline();
            // An incomplete cache is an accepted outcome here. One that calls itself complete must
            // match its checksums and have a manifest that loads.
            if (Offline() is { Complete: true, VersionData: { } cached })
            {
                Assert.All(cached.FilesInfo, file => Assert.Equal(file.Checksum, FileIntegrityChecker.GetHash(new FileInfo(InCache(file.FileName)))));
                Game.Content.Bundles.AssetBundleManifest.Load(InCache(cached.AssetbundleVersion));
            }

            server.FaultOf = _ => Fault.None;
            Assert.Equal(GameUpdateCode.success, Update().Code);
            AssertCacheIsWhatIsPublished();
            if (wasOver)
            {
                break;
            }
        }

        // Counts the different steps at which the update was stopped, so the test fails if the
        // rounds no longer reach them: four without a cut-off file, two with one.
        Assert.Equal(cutOff.Length == 0 ? 4 : 2, steps.Count);
    }

    [Theory]
    [InlineData("version", Fault.NotFound, 1)]
    [InlineData("version", Fault.CutOff, 1)]
    [InlineData("version", Fault.Garbled, 1)]
    [InlineData("pack1", Fault.NotFound, 3)]
    [InlineData("pack1", Fault.Garbled, 4)]
    [InlineData("manifest", Fault.CutOff, 3)]
    public void A_failing_server_gives_its_code_and_a_retry_completes(string file, Fault fault, int code)
    {
        Publish("old");
        Update();
        Publish("new");
        server.FaultOf = name => name.StartsWith(file) ? fault : Fault.None;

        var update = Update();
        Assert.Equal((code, false), (update.Code.Identifier, update.Complete));
        // Garbled files arrive with their full length, so no download error is listed and the
        // fault shows only in their content.
        Assert.Equal(fault == Fault.Garbled ? 0 : 1, update.Errors.Count);
        // Without readable version data no size can be worked out, which FetchSize reports as -1.
        Assert.Equal(file == "version", Size() == -1);
        // Failing at the version data leaves the old cache complete and able to start. Failing at
        // a later file leaves a cache that cannot start offline.
        Assert.Equal(file == "version", Offline().Complete);

        server.FaultOf = _ => Fault.None;
        Assert.Equal(GameUpdateCode.success, Update().Code);
        AssertCacheIsWhatIsPublished();
    }

    [Theory]
    [InlineData("../outside", "c", "manifest")]
    [InlineData("pack", "c/../../outside", "manifest")]
    [InlineData("pack", "c", "/outside")]
    [InlineData("pack", "c", "..\\outside")]
    public void Version_data_that_names_a_file_outside_the_cache_is_refused(string bundle, string checksum, string manifest)
    {
        Publish("old");
        var hostile = new VersionData(Installation.Version, manifest);
        // Bundle, checksum and manifest each go into a file name, so each row puts the way out of
        // the folder into one of them.
        hostile.Add(bundle, checksum, 1);
        File.WriteAllText(Path.Combine(PublishedRelease, VersionFile), hostile.ToJson());

        Assert.Equal(GameUpdateCode.versionDataMissing, Update().Code);
        // Nothing but the version data was asked for, so the refusal comes before any download.
        Assert.Equal([VersionFile], server.Asked);
    }

    [Fact]
    public void A_bundle_that_the_filter_leaves_out_is_neither_fetched_nor_deleted()
    {
        var release = Publish("old");
        Update();
        File.Delete(InCache(release.FilesInfo[1].FileName));

        // Complete although pack1 is missing, because the filter takes only pack5 into account.
        // Pack0 stays in the cache although it is left out as well.
        Assert.True(Update(name => name.StartsWith("pack5")).Complete);
        Assert.Equal((true, false), (File.Exists(InCache(release.FilesInfo[0].FileName)), File.Exists(InCache(release.FilesInfo[1].FileName))));
    }

    [Fact]
    public void The_published_version_can_be_asked_for_without_an_update()
    {
        var release = Publish("old");
        var url = AssetBundlePlugin.GenerateAssetBundleSourceUrl(server.Root, ShippedContent.Environment);
        List<string?> told = [];

        AssetBundlePlugin.Instance.GetRemoteVersionData(url, Installation.Version, data => told.Add(data?.AssetbundleVersion));
        // Nothing is published for this version, so the callback gets null instead of not being
        // called.
        AssetBundlePlugin.Instance.GetRemoteVersionData(url, "0.0.1", data => told.Add(data?.AssetbundleVersion));
        RunUntil(() => told.Count == 2);

        Assert.Equal([release.AssetbundleVersion, null], told);
    }

    [Fact]
    public void A_download_that_stands_still_after_ten_seconds_counts_as_a_lost_connection()
    {
        Publish("old");
        server.FaultOf = _ => Fault.Stalled;
        var update = Start();

        // A hundred frames of 0.1 seconds make exactly ten seconds, which is still allowed; the
        // next frame goes over. The internet check says yes throughout, so the code comes from the
        // standstill alone.
        game.Run(frames: 100, seconds: 0.1);
        Assert.False(update.Task.IsOver);
        game.Run(seconds: 0.1);
        Assert.Equal(GameUpdateCode.noInternetToDownloadFiles, update.Code);
    }

    private static string InCache(string name) => Path.Combine(AssetBundlePlugin.CacheDirectory, name);

    /// <summary>Seven bundles, of which those beyond the changed ones say "old".</summary>
    private VersionData Publish(string text, int changed = 7)
    {
        // Clears the previous release, whose leftover files would otherwise make the comparison
        // with the cache fail.
        if (Directory.Exists(Published))
        {
            Directory.Delete(Published, recursive: true);
        }

        // With text "new" and changed 1, pack0 says "new 0" and the others "old 1" to "old 6", so
        // their content stays the same between releases.
        var release = TestRelease.Write(Published, [.. Enumerable.Range(0, 7).Select(i => ($"pack{i}/Note.txt", $"{(i < changed ? text : "old")} {i}"))]);
        // The release is written to the folder for shipped content, but the plugin asks for it
        // under the path that GenerateAssetBundleSourceUrl gives.
        Directory.Move(ShippedContent.FolderIn(Published), PublishedRelease);
        return release;
    }

    private IUpdateProcess Start(GameUpdateFilter? filter = null) =>
        AssetBundlePlugin.Instance.StartUpdating(server.Root, ShippedContent.Environment, Installation.Version, validateIntegrity: true, filter);

    private IUpdateProcess Update(GameUpdateFilter? filter = null)
    {
        var update = Start(filter);
        RunUntil(() => update.Task.IsOver);
        return update;
    }

    private IUpdateProcess Offline()
    {
        hasInternet = false;
        var update = Update();
        hasInternet = true;
        return update;
    }

    private long Size()
    {
        var size = AssetBundlePlugin.Instance.FetchSize(server.Root, ShippedContent.Environment, Installation.Version);
        // MoveNext is what advances the request, once per check, and Size is read only after it
        // has returned false.
        RunUntil(() => !size.MoveNext());
        return size.Size;
    }

    /// <summary>
    /// Stands in for a program that is closed: the tasks stop where they are, and what they have
    /// written to the cache stays.
    /// </summary>
    private void EndProgram()
    {
        tasks.ForEach(game.Platform.Tasks.Stop);
        tasks.Clear();
        RunFrame();
    }

    private void RunUntil(Func<bool> isOver)
    {
        for (var frames = 0; !isOver(); frames++)
        {
            // Limits a wait to 100 frames, or 25 seconds of game time, so that an update that
            // hangs fails the test.
            Assert.True(frames < 100, "It does not end.");
            RunFrame();
        }
    }

    private void RunFrame()
    {
        // Waiting for the network before the frame keeps the number of frames independent of real
        // transfer speed, which the test that stops at each frame relies on.
        Assert.True(game.Platform.Answers.WaitForExpected(TimeSpan.FromSeconds(30)));
        game.Run(seconds: 0.25);
    }

    private void AssertCacheIsWhatIsPublished()
    {
        static IEnumerable<(string, string)> FilesOf(string folder) =>
            Directory.GetFiles(folder).Order().Select(file => (Path.GetFileName(file), FileIntegrityChecker.GetHash(new FileInfo(file))));

        // Compares names as well as hashes in sorted order, so an outdated file left in the cache
        // fails too.
        Assert.Equal(FilesOf(PublishedRelease), FilesOf(AssetBundlePlugin.CacheDirectory));
    }
}
