/*
 * Checks how requests are sent, repeated and judged, against a local server that plays back queued
 * answers and records what it receives. A test queues statuses and bodies in Server.Answers, sends
 * through Send, SendRequest or a TrophyProcess, steps the game until the call is over, and then
 * compares the call with Server.Requests. With an empty queue the server breaks the connection,
 * which the tests use as the case of no answer. The last test needs no server: it feeds ping times
 * straight into a ConnectionHealth window.
 */
using Fennow.Game.Backend;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Backend.Requests;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Tests.Backend;

public sealed class RequestTests : BackendFixture
{
    private const string Trophies = """{"trophies":7}""";
    private const string Refusal = """{"type":"ErrorInfo","payload":{"httpStatus":422,"errorCode":"GUILD_FULL","message":"Full"}}""";

    /// <summary>
    /// GUILD_FULL has the value 1, which lets a test try the code "1" and show that a number is not
    /// taken for a name.
    /// </summary>
    private enum Known
    {
        UNKNOWN,
        GUILD_FULL,
    }

    [Fact]
    public void A_request_carries_the_token_once_there_is_one_and_a_body_in_plain_ascii()
    {
        // No answer is queued, so both calls fail, but the server records a request before it
        // breaks the connection, and that record is what counts here.
        Send(WebServiceURL.GetUserTromphies);
        NetworkCom.SetToken("abc");
        var call = Network.SendRequest(
            WebServiceURL.AdsCompleted.With(new CompletedVideo { placement = "Zoé" }),
            new Dictionary<string, string> { ["User-Agent"] = "Fennow/1.0 (test)", ["Cache-Control"] = "max-age=1" });
        RunUntil(() => call.Complete);

        var (first, second) = (Server.Requests.First(), Server.Requests.Last());
        Assert.Equal("application/json; charset=UTF-8", first.Headers["Content-Type"]);
        Assert.Empty(first.Headers.Keys.Intersect(["Authorization", "Accept"]));
        Assert.Equal(
            ["Bearer abc", "application/json", "Fennow/1.0 (test)", "max-age=1"],
            new[] { "Authorization", "Accept", "User-Agent", "Cache-Control" }.Select(name => second.Headers[name]));
        // The raw string holds a backslash and the letters u00e9, not the accented letter itself.
        // Case is ignored because the hex digits may be written either way.
        Assert.Equal("""{"placement":"Zo\u00e9"}""", second.Body, ignoreCase: true);
    }

    /// <summary>
    /// Success means 200 with a readable record, or 204, which leaves Response null. A 201 is an
    /// error even with a good body, and so is a 200 whose body is the JSON word null.
    /// </summary>
    [Theory]
    [InlineData(200, Trophies, null, 7)]
    [InlineData(204, "", null, null)]
    [InlineData(200, "null", typeof(ResponseFormatException), null)]
    [InlineData(200, """{"trophies":""", typeof(ResponseFormatException), null)]
    [InlineData(200, """{"trophies":"many"}""", typeof(ResponseFormatException), null)]
    [InlineData(201, Trophies, typeof(ServerExceptionFormatException), null)]
    [InlineData(502, "<html>", typeof(ServerExceptionFormatException), null)]
    [InlineData(422, Refusal, typeof(ServerExceptionResponse), null)]
    [InlineData(TestServer.NoAnswer, "", typeof(NoResponseException), null)]
    public void An_answer_is_a_record_no_content_or_an_error(int status, string body, Type? error, int? trophies)
    {
        Server.Answers.Enqueue((status, body));

        var call = Send(WebServiceURL.GetUserTromphies);

        // The status is compared in the error rows too: a broken connection must show up in
        // StatusCode as the same int.MaxValue that NoAnswer holds.
        Assert.Equal((error is null, status, error, trophies), (call.Success, call.StatusCode, call.Error?.GetType(), call.Response?.trophies));
        Assert.Single(Server.Requests);
        if (call.Error is { } failure)
        {
            Assert.EndsWith($"BEGINS ----\n{body}\n---- Raw response ENDS ----", failure.Message);
        }
    }

    [Fact]
    public void An_answer_far_longer_than_any_counts_as_none()
    {
        // Leading spaces are valid JSON, so without its length this answer would be read as 7
        // trophies.
        Server.Answers.Enqueue((200, new string(' ', 9_000_000) + Trophies));

        Assert.IsType<NoResponseException>(Send(WebServiceURL.GetUserTromphies).Error);
    }

    [Theory]
    [InlineData("GUILD_FULL", true)]
    [InlineData("guild_full", false)]
    [InlineData("1", false)]
    public void An_error_code_counts_only_by_its_exact_name(string code, bool isKnown)
    {
        // Refusal contains GUILD_FULL once, as its errorCode, so nothing else in the body changes.
        Server.Answers.Enqueue((422, Refusal.Replace("GUILD_FULL", code)));

        Assert.Equal(isKnown ? Known.GUILD_FULL : Known.UNKNOWN, Send(WebServiceURL.GetUserTromphies).Error!.CodeOr(Known.UNKNOWN));
    }

    [Fact]
    public void An_important_request_is_sent_again_and_fails_once()
    {
        NetworkCom.SetToken("old");
        var call = Network.SendRequest(new Route<GetUserTrophiesResponse>(HTTPMethods.Post, ERestServiceType.game, "/any") { eImportance = WebCallInfo.EImportance.High });
        // The token changes after the first sending. The two repeats carry the new one, so the
        // header is made afresh for each sending, while the request id stays the same across all
        // three.
        NetworkCom.SetToken("new");
        RunUntil(() => call.Complete);

        Assert.IsType<NoResponseException>(call.Error);
        Assert.Equal(["Bearer old", "Bearer new", "Bearer new"], Server.Requests.Select(request => request.Headers["Authorization"]));
        Assert.Single(Server.Requests.Select(request => request.Headers[RequestId.Header]).Distinct());
        Assert.Equal(["Retrying... 1", "Retrying... 0"], Logged);
    }

    /// <summary>
    /// An empty 204 ends the process at its first try with neither success nor error, and the 200
    /// behind it stays in the queue. In the second row the fourth answer is not fetched, because
    /// three tries are used up.
    /// </summary>
    [Theory]
    [InlineData(3, new[] { 500, 500, 200 }, 3, true, false)]
    [InlineData(3, new[] { 500, 500, 500, 200 }, 3, false, true)]
    [InlineData(1, new[] { 500, 200 }, 1, false, true)]
    [InlineData(3, new[] { 204, 200 }, 1, false, false)]
    public void A_process_tries_as_often_as_it_may_and_succeeds_only_with_data(int tries, int[] statuses, int sent, bool succeeds, bool hasError)
    {
        Array.ForEach(statuses, status => Server.Answers.Enqueue((status, status == 200 ? Trophies : "")));

        var process = new TrophyProcess(tries, needsInternet: false);
        RunUntil(() => process.Coroutine.IsOver);

        Assert.Equal((sent, succeeds, hasError), (Server.Requests.Count, process.Success, process.Error is not null));
        // Applied is a sum, so an answer applied twice would show as 14.
        Assert.Equal(succeeds ? 7 : 0, process.Applied);
    }

    [Fact]
    public void The_monitor_follows_the_connection_and_a_process_that_needs_it_sends_nothing_without()
    {
        var updates = 0;
        InternetConnection.HealthUpdate += _ => updates++;
        // Until a first check has come back, the connection counts as absent.
        Assert.False(InternetConnection.HasInternetAccess());
        RunUntil(InternetConnection.HasInternetAccess);

        Server.IsReachable = false;
        Pass(3.5);
        RunUntil(() => !InternetConnection.HasInternetAccess());
        var process = new TrophyProcess(tries: 3, needsInternet: true);
        Assert.IsType<NoResponseException>(process.Error);
        // Connectivity checks are answered by the server without being recorded, so an empty list
        // means that the process sent nothing.
        Assert.Empty(Server.Requests);

        Server.IsReachable = true;
        Pass(3.5);
        RunUntil(InternetConnection.HasInternetAccess);
        // The three updates match the three changes: reachable, unreachable, reachable again.
        Assert.Equal(3, updates);
    }

    /// <summary>
    /// A ping of -1 stands for a miss. The averages fit a window that starts full of 100s and
    /// counts a miss as 4000: (4000 + 100 + 100) / 3 = 1400, and (4000 + 14 * 100) / 15 = 360. In
    /// the last row three replies of 250 have pushed the miss out of a window of three, so the
    /// average is 250.
    /// </summary>
    [Theory]
    [InlineData(3, new long[] { -1 }, 1400, 0.658)]
    [InlineData(3, new long[] { -1, -1 }, 2700, 0.329)]
    [InlineData(15, new long[] { -1 }, 360, 0.922)]
    [InlineData(3, new long[] { -1, 250, 250, 250 }, 250, 0.969)]
    public void Misses_and_slow_replies_lower_the_health_while_they_are_in_the_window(int length, long[] pings, long average, double health)
    {
        var window = new ConnectionHealth(length);

        Array.ForEach(pings, time => window.Push(reachable: time >= 0, time));

        Assert.Equal(average, window.AveragePing);
        Assert.Equal(health, window.Health, 3);
    }

    /// <summary>
    /// Returns when the call is complete, whether it succeeded or failed, so callers can read its
    /// result at once.
    /// </summary>
    private IServerCall<GetUserTrophiesResponse> Send(Route<GetUserTrophiesResponse> route)
    {
        var call = Network.SendRequest(route);
        RunUntil(() => call.Complete);
        return call;
    }

    private sealed class TrophyProcess : BackendProcess<GetUserTrophiesResponse>
    {
        /// <summary>
        /// The process starts inside the constructor, so it may already hold an error when the test
        /// gets it, as happens without a connection.
        /// </summary>
        public TrophyProcess(int tries, bool needsInternet) =>
            Start(WebServiceURL.GetUserTromphies, tries: tries, needsInternet: needsInternet);

        public int Applied { get; private set; }

        protected override void Apply(GetUserTrophiesResponse answer) => Applied += answer.trophies;
    }
}
