/*
 * Turns a route into an HTTP request and its answer into a ServerResponse that reaches the
 * callback of Send. Each try builds its headers on the caller's side, lets TransferAsync fetch
 * status and text on another thread, and then has Read sort the two into a record, no content or
 * an error. An error starts the next try while any remain, so the callback runs only for the last
 * outcome. Token is read anew for each try, and a change to it shows from the next one on.
 */
using System.Net;
using System.Text;
using Fennow.Engine;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Json;

namespace Fennow.Game.Backend.Requests;

/// <summary>Sends requests and sorts their answers into records and errors. Only the transfer runs on another thread.</summary>
internal sealed class RestClient(Platform platform, NetworkComConfig config) : IDisposable
{
    /// <summary>
    /// Stands in the place of a status when the transfer failed. No HTTP status is that large, so
    /// Read can tell the two apart.
    /// </summary>
    private const int NoAnswer = int.MaxValue;

    /// <summary>In bytes. Many times what any answer needs: what has no end counts as none.</summary>
    private const int LongestAnswer = 8 * 1024 * 1024;

    private readonly HttpClient http = new(HttpHandlers.Create(config.MaxConnectionLimit))
    {
        Timeout = TimeSpan.FromSeconds(config.WebrequestTimeout),
        MaxResponseContentBufferSize = LongestAnswer,
    };

    public string Token { get; set; } = "";

    public void Send<T>(Route<T> route, Action<ServerResponse<T>> callback, IReadOnlyDictionary<string, string>? extraHeaders)
        where T : class
    {
        // Encoded once and shared by the tries, so each sends the same bytes. A route without a
        // body gives an empty array, for which HeadersFor leaves out the length.
        var body = route.Body is null ? [] : Encoding.ASCII.GetBytes(JSonConverter.ToJSon(route.Body));
        var address = (route.Service == ERestServiceType.notSupported ? EndPoints.baseUrl : EndPoints.Get(route.Service, EEndointType.Http)) ?? "";
        var id = Guid.NewGuid();
        // The importance, as a number, is the count of further tries: with 2, a request that keeps
        // failing goes out three times, with 2, 1 and 0 remaining, before the callback hears of
        // it.
        Try((int)route.eImportance);

        void Try(int remaining)
        {
            // Each time anew: another login may have come in between. The id stays, or the services would act twice.
            var request = new SentRequest(address, route, HeadersFor(route.Method, body, id, extraHeaders));
            platform.Answers.Expect(() => TransferAsync(request, body), answer =>
            {
                var response = Read<T>(request, answer.Status, answer.Body);
                // Any error counts here, a refusal by the services as much as a lost answer. No
                // content is not an error and ends the tries.
                if (response.HasError && remaining > 0)
                {
                    platform.Log.Info($"Retrying... {remaining - 1}");
                    Try(remaining - 1);
                }
                else
                {
                    callback(response);
                }
            });
        }
    }

    public void Dispose() => http.Dispose();

    private OrderedDictionary<string, string> HeadersFor(HTTPMethods method, byte[] body, Guid id, IReadOnlyDictionary<string, string>? extraHeaders)
    {
        // Names match in any case, so a header set further down replaces an earlier one instead of
        // standing beside it.
        var headers = new OrderedDictionary<string, string>(StringComparer.OrdinalIgnoreCase)
        {
            ["Content-Type"] = "application/json; charset=UTF-8",
            ["Connection"] = config.KeepAlive ? "Keep-Alive, TE" : "Close, TE",
        };
        if (config.DisableCache)
        {
            headers["Cache-Control"] = "no-cache";
        }

        if (Token.Length > 0)
        {
            headers[SentRequest.Authorization] = "Bearer " + Token;
        }

        if (method is not (HTTPMethods.Get or HTTPMethods.Head))
        {
            headers[RequestId.Header] = id.ToString();
        }

        // These come after the id on purpose: ChangeCall passes its own under the same name, which
        // must win to stay the same over several calls of Send.
        foreach (var (name, value) in extraHeaders ?? Enumerable.Empty<KeyValuePair<string, string>>())
        {
            headers[name] = value;
        }

        if (body.Length > 0)
        {
            headers["Accept"] = "application/json";
            headers["Content-Length"] = body.Length.ToString();
        }

        return headers;
    }

    private async Task<(int Status, string Body)> TransferAsync(SentRequest request, byte[] body)
    {
        try
        {
            // Content also without a body: only content can carry "Content-Type".
            var content = new ByteArrayContent(body);
            using var message = new HttpRequestMessage(HttpMethod.Parse(request.Method.ToString()), request.Uri) { Content = content };
            foreach (var (name, value) in request.Headers)
            {
                // The message refuses headers that belong to content, such as "Content-Type", by
                // returning false. Those go to the content instead.
                if (!message.Headers.TryAddWithoutValidation(name, value))
                {
                    content.Headers.TryAddWithoutValidation(name, value);
                }
            }

            using var answer = await http.SendAsync(message);
            return ((int)answer.StatusCode, Encoding.UTF8.GetString(await answer.Content.ReadAsByteArrayAsync()));
        }
        catch (Exception failure) when (HttpHandlers.MeansNoAnswer(failure))
        {
            return (NoAnswer, "");
        }
    }

    private ServerResponse<T> Read<T>(SentRequest request, int status, string body)
        where T : class
    {
        // Only 200 is read as a record and only 204 as no content. Any other status, even another
        // of the 200s, ends as a failure.
        switch (status)
        {
            case NoAnswer:
                // Goes past Failure, so a missing answer leaves no error in the log here.
                return ServerResponse<T>.Fail(new NoResponseException(request), status);
            case (int)HttpStatusCode.NoContent:
                return ServerResponse<T>.NoContent();
            case (int)HttpStatusCode.OK:
                return Parse<T>(request, body) is { } record
                    ? ServerResponse<T>.Success(record, status, body)
                    : Failure(new ResponseFormatException(typeof(T), request, body));
            default:
                // Needs both a type and an ErrorInfo as payload. A body that parses but lacks
                // either counts as no refusal of the services.
                return Failure(Parse<ServerException>(request, body) is { type: { } type, payload: ErrorInfo info }
                    ? new ServerExceptionResponse(type, info, request, body)
                    : new ServerExceptionFormatException(request, body));
        }

        ServerResponse<T> Failure(WebRequestException error)
        {
            platform.Log.Error(error.Message);
            return ServerResponse<T>.Fail(error, status);
        }
    }

    private T? Parse<T>(SentRequest request, string body)
        where T : class
    {
        var reading = JSonConverter.Read<T>(body);
        // One misfit is enough to reject the whole record, so no caller gets one that is only
        // partly read.
        if (reading.Failure is null && reading.Misfits.Count == 0)
        {
            return reading.Value;
        }

        // The reader quotes what it could not read.
        platform.Log.Error("JsonException " + request.Quote(reading.Failure ?? string.Join("; ", reading.Misfits)));
        return null;
    }
}
