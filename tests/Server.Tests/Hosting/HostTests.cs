/*
 * Starts real hosts through `TestServices` and checks what surrounds the game: ports and the
 * database lock, the refusal of bad settings, content types, the content folder and an orderly
 * stop. The tests speak to a host over HTTP, by `TestClient` or a plain `HttpClient`. In the last
 * test the order of steps matters: `SlowProvider` holds a request open while the host is stopping.
 */
using System.Text;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Server.Accounts;
using Fennow.Server.Hosting;
using Fennow.Server.Settings;
using Fennow.Server.Storage;

namespace Fennow.Server.Tests.Hosting;

public class HostTests
{
    [Fact]
    public async Task A_second_host_moves_to_a_free_port_but_never_shares_the_database()
    {
        await using var first = await TestServices.StartAsync();
        var port = new Uri(first.Root).Port;
        // Asks for the port that `first` holds. Moving is allowed unless `MayMove` is turned off,
        // so this start succeeds on another port.
        await using var second = await TestServices.StartAsync(change: options => options with { Port = port });

        Assert.NotEqual(first.Root, second.Root);
        var taken = await Assert.ThrowsAsync<IOException>(() => TestServices.StartAsync(change: options => options with { Port = port, MayMove = false }));
        Assert.Contains($"has port {port}", taken.Message);
        // A clash over the folder is never solved by moving: the start fails with `InUse` while
        // `first` has the database open.
        var refusal = await Assert.ThrowsAsync<StorageException>(() => ServicesHost.StartAsync(new ServicesOptions(first.Folder)));
        Assert.Equal(StorageProblem.InUse, refusal.Problem);

        // An address for examples, which no machine has.
        var foreign = await Assert.ThrowsAsync<IOException>(() => TestServices.StartAsync(change: options => options with { Bind = "192.0.2.1" }));
        Assert.Contains("cannot listen on 192.0.2.1", foreign.Message);
    }

    /// <summary>
    /// A row sets a few entries and leaves the rest at their defaults, and entries are checked
    /// against one another. With `bundles` emptied, it is the untouched `shop.offers` that points
    /// to a missing bundle 21. In the row of the tiers, 10 to 19 trophies belong to no tier, as
    /// tier 1 ends at 9 and tier 2 begins at 20.
    /// </summary>
    [Theory]
    [InlineData("""{"newUser": {"golt": 1}}""", "'golt' is not a setting")]
    [InlineData("""{"campaign": {"heroes": {"1005": 9}}}""", "campaign.heroes: there is no hero 9")]
    [InlineData("""{"tiers": [{"tier": 1, "maxTrophy": 9}, {"tier": 2, "minTrophy": 20}]}""", "tiers: tier 2 leaves a gap")]
    [InlineData("""{"quest": {"kinds": [{"type": "BRAG", "questIdToReferenceId": [{"questId": 1, "goal": 1}]}]}}""", "quest.kinds: nothing counts for BRAG")]
    [InlineData("""{"shop": {"weekLongEvent": {"everyDays": 3}}}""", "shop.weekLongEvent needs a start")]
    [InlineData("""{"shop": {"bundles": []}}""", "shop.offers: there is no bundle 21")]
    [InlineData("""{"shop": {"codes": [{"code": "X", "items": [{"type": "SKIN", "itemId": 99}]}]}}""", "shop: the catalogue has no SKIN 99")]
    [InlineData("""{"match": {"clockStartPositions": [0, 16]}}""", "match.clockStartPositions: 16 is not between 0 and 15")]
    [InlineData("""{"match": {"tutorialMap": "Moon"}}""", "the catalogue has no map 'Moon'")]
    [InlineData("""{"match": {"handSize": 5}}""", "match.handSize: 5 is not between 1 and 4")]
    [InlineData("""{"match": {"botCardLevels": [1]}}""", "match.botCardLevels need one level for each of the tiers")]
    [InlineData("""{"dailyRewards": {"days": [{"dailyRewardType": "SOFT_CURRENCY"}], "catchUpCosts": [1]}}""", "dailyRewards.days: the game shows 7")]
    [InlineData("""{"campaign": {"chests": []}}""", "campaign.chests: a stage needs a chest")]
    [InlineData("""{"host": {"bind": "localhost"}}""", "'localhost' is no IP address")]
    public async Task Bad_settings_stop_the_start_and_name_the_entry(string settings, string message) =>
        Assert.Contains(message, (await Assert.ThrowsAsync<SettingsException>(() => TestServices.StartAsync(settings))).Message);

    [Fact]
    public async Task A_host_may_have_fewer_card_levels_than_its_bots()
    {
        // Three entries make three card levels, and the chart must be just as long, although the
        // levels of the bots stay at their defaults.
        await using var services = await TestServices.StartAsync("""{"cardLevels": {"copies": [0, 2, 5]}}""");
        var client = await services.JoinAsync();

        Assert.Equal(3, (await client.SendAsync(WebServiceURL.BalancingChartsFull)).xpRequiredPerLevel["CARD"].Length);
    }

    /// <summary>
    /// A browser lets a page of any site post `text/plain` to another origin without asking first,
    /// whereas `application/json` needs the server's consent in a preflight. So the same body must
    /// fail as text and pass as JSON.
    /// </summary>
    [Theory]
    [InlineData("text/plain", 422)]
    [InlineData("application/json", 200)]
    public async Task A_form_of_any_web_page_makes_no_account(string type, int status)
    {
        await using var services = await TestServices.StartAsync();
        using var page = new HttpClient();
        using var form = new StringContent("""{"accounts": [{"accountType": "GAME", "accountId": "a new one"}]}""", Encoding.ASCII, type);

        using var answer = await page.PostAsync(new TestClient(services.Root).AddressOf(WebServiceURL.GetAccountsFull), form);

        Assert.Equal(status, (int)answer.StatusCode);
    }

    [Fact]
    public async Task Only_files_below_the_content_folder_are_served()
    {
        await using var services = await TestServices.StartAsync("""{"content": {"serve": true}}""");
        // The file lies under `Any` but is asked for under Windows and Linux: one copy answers for
        // both.
        Directory.CreateDirectory(Path.Combine(services.Folder, "content", "Any"));
        await File.WriteAllTextAsync(Path.Combine(services.Folder, "content", "Any", "bundle"), "cards");
        var (client, folder) = (new TestClient(services.Root), $"{services.Root}{RootPath.Content}/local/AssetBundles");

        Assert.Equal((200, "cards"), await client.RawAsync("GET", $"{folder}/Windows/bundle"));
        Assert.Equal((200, "cards"), await client.RawAsync("GET", $"{folder}/Linux/bundle"));
        // The encoded slash keeps `..` from being a path segment of its own, so the client does
        // not resolve it and the host gets to see it.
        Assert.Equal(404, (await client.RawAsync("GET", $"{folder}/..%2Fservices.json")).Status);
        Assert.Equal(404, (await client.RawAsync("GET", $"{folder}/Linux/..%2F..%2Fservices.json")).Status);
    }

    [Fact]
    public async Task A_host_that_stops_ends_its_sockets_and_still_answers_a_request_that_is_under_way()
    {
        using var provider = new SlowProvider();
        var services = await TestServices.StartAsync(change: options => options with { SocialAccounts = provider });
        var client = await services.JoinAsync();
        using var pushes = await client.ListenAsync();
        // Left running, as it can end only after `MayAnswer` is set. Waiting for `IsAsked` makes
        // sure that the request is inside the host before the stop begins.
        var linking = client.SendAsync(WebServiceURL.LinkAccountFormat.Fill(nameof(AccountType.GOOGLE), "token"));
        await provider.IsAsked.Task;

        // Not awaited yet: the stop waits for the linking, which waits for the provider, so an
        // await here would hang. The null from the socket shows that the stop is under way before
        // the provider may answer.
        var stopping = services.DisposeAsync();
        Assert.Null(await pushes.NextTextAsync());
        provider.MayAnswer.Set();

        Assert.True((await linking).success);
        await stopping;
    }

    /// <summary>
    /// Blocks the thread that asks it until the test sets `MayAnswer`.
    /// </summary>
    private sealed class SlowProvider : ISocialAccounts, IDisposable
    {
        public TaskCompletionSource IsAsked { get; } = new();

        public ManualResetEventSlim MayAnswer { get; } = new();

        public string? IdOf(AccountType type, string accessToken)
        {
            // Throws when called again, so one provider serves a single linking.
            IsAsked.SetResult();
            MayAnswer.Wait();
            return accessToken;
        }

        public void Dispose() => MayAnswer.Dispose();
    }
}
