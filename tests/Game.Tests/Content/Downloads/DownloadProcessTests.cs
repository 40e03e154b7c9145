/*
 * Drives downloads from FileDownloaderPlugin against a local HTTP server that serves the game's
 * own folder. The constructor starts the server and sets up the plugin, with at most two transfers
 * at once and an internet check that reads the hasInternet field. Request writes a file to serve
 * and returns the matching request. A download advances when MoveNext is called, so the tests step
 * it through Poll, which also lets game time pass, and then read DownloadResult.
 */
using Fennow.Game.Content.Downloads;
using static Fennow.Game.Tests.Content.LocalContentServer;

namespace Fennow.Game.Tests.Content.Downloads;

public sealed class DownloadProcessTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly LocalContentServer server;
    private bool hasInternet = true;

    public DownloadProcessTests()
    {
        server = new LocalContentServer(Directory.CreateDirectory(game.Folder).FullName);
        FileDownloaderPlugin.Init(game.Platform.Log, maxConcurentDownload: 2, maxRetry: 2, () => hasInternet);
    }

    public void Dispose()
    {
        server.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Progress_counts_the_sizes_that_are_given_or_asked_for()
    {
        // File b gives no size but has it fetched, so the total of 200 below is 100 given plus 100
        // asked for.
        var download = FileDownloaderPlugin.Instance.Download([Request("a"), Request("b") with { FileSize = 0, FetchFileSize = true }]);
        List<double> fractions = [];
        download.OnProgressionUpdate += (fraction, _, _, _) => fractions.Add(fraction);
        while (Poll(download))
        {
        }

        Assert.Equal((0, 1, 200UL), (fractions[0], fractions[^1], download.TotalBytesToReceive));
        Assert.False(download.DownloadResult.HasError);
        Assert.Equal(100, new FileInfo(Path.Combine(game.Folder, "new", "b")).Length);
    }

    [Theory]
    [InlineData(Fault.NotFound, typeof(HttpRequestException))]
    [InlineData(Fault.Stalled, typeof(TimeoutException))]
    public void A_file_is_tried_once_more_after_a_second(Fault fault, Type error)
    {
        server.FaultOf = _ => fault;
        // A stalled answer stays open until the client leaves, so it takes a timeout on the
        // request to make it fail.
        var download = FileDownloaderPlugin.Instance.Download([Request("a") with { Timeout = fault == Fault.Stalled ? 200 : 0 }]);
        // Starts at 1 because the loop does not count the poll that returns false: seven that
        // return true bring it to 8.
        var polls = 1;
        for (; Poll(download, seconds: 0.25); polls++)
        {
        }

        // One starts it, one sees it fail, five wait out the pause and start it again, one sees the end.
        Assert.Equal(8, polls);
        Assert.Equal(EFileDownloadResult.DownloadError, download.DownloadResult.Result);
        Assert.IsType(error, Assert.Single(download.DownloadResult.DownloadErrors).Exception);
    }

    [Fact]
    public void A_file_that_goes_on_beyond_its_size_is_not_fetched_any_further()
    {
        var request = Request("a");
        // Replaces the 100 bytes that Request wrote, while the request still says 100. The upper
        // bound below is less than these 20,000,000, so fetching to the end would fail.
        File.WriteAllBytes(Path.Combine(game.Folder, "a"), new byte[20_000_000]);
        var download = FileDownloaderPlugin.Instance.Download([request]);
        while (Poll(download, seconds: 1))
        {
        }

        Assert.IsType<InvalidDataException>(Assert.Single(download.DownloadResult.DownloadErrors).Exception);
        Assert.InRange(new FileInfo(request.Destination).Length, 0, 17_000_000);
    }

    [Fact]
    public void Lost_internet_cancels_what_runs_and_only_finished_files_count_as_fetched()
    {
        server.FaultOf = name => name == "a" ? Fault.None : Fault.Stalled;
        var download = FileDownloaderPlugin.Instance.Download([Request("a"), Request("b"), Request("c"), Request("d")]);
        Poll(download);
        for (var i = 0; i < 10; i++)
        {
            download.MoveNext();
        }

        // With two places, a finishes and makes room for c, while b and c stall and keep d
        // waiting. The server notes names on other threads, hence the wait.
        Assert.True(SpinWait.SpinUntil(() => server.Asked.Count == 3, TimeSpan.FromSeconds(30)));

        // A ping that gets lost while bytes arrive says nothing.
        hasInternet = false;
        Assert.True(download.MoveNext());
        game.Run(seconds: 2);
        Assert.False(Poll(download));

        var result = download.DownloadResult;
        // The three cancelled ones are b, c and also d, which was never sent to the server.
        Assert.Equal((EFileDownloadResult.InternetAccessError, 1, 3), (result.Result, result.DownloadSuccess.Count(), result.CanceledDownload.Count()));
        Assert.DoesNotContain("d", server.Asked);
    }

    private FileDownloadRequest Request(string name)
    {
        File.WriteAllBytes(Path.Combine(game.Folder, name), new byte[100]);
        return new FileDownloadRequest($"{server.Root}/{name}", Path.Combine(game.Folder, "new", name), FileSize: 100);
    }

    /// <summary>Also waits for the transfers that run.</summary>
    private bool Poll(IDownloadProcess download, double seconds = 0.01)
    {
        // Taken before the wait, so what arrives during this poll shows in the result of the next
        // one.
        var goesOn = download.MoveNext();
        Assert.True(game.Platform.Answers.WaitForExpected(TimeSpan.FromSeconds(30)));
        game.Run(seconds: seconds);
        return goesOn;
    }
}
