/*
 * Turns typed routes into HTTP endpoints. Each registering method wraps its typed answer in a
 * handler that yields either JSON bytes or a refusal, and Map alone turns that result into a
 * response. Handlers that need a session pass through MapInSession, which looks it up before a
 * body is read. Changes then go through ChangeOnceAsync, where the change, its JSON and the kept
 * answer share one transaction.
 */
using System.Text;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Json;
using Fennow.Server.Accounts;
using Fennow.Server.Storage;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;

namespace Fennow.Server.Hosting;

/// <summary>
/// Brings requests to the services' methods: finds the session, reads the record in the body, and writes the answer.
/// A method that changes something runs in a transaction which a refusal undoes, and once for each <see cref="RequestId"/>.
/// </summary>
public sealed class ServiceRouter(IEndpointRouteBuilder endpoints, Database database)
{
    /// <summary>Room for the accounts of a device, with the providers' tokens.</summary>
    private const int LongestOpenBody = 8 * 1024;

    /// <summary>
    /// The record becomes JSON only after database.Read has returned, whereas a change writes its
    /// JSON inside the transaction.
    /// </summary>
    public void Read<T>(Route<T> route, Func<Request, Answer<T>> answer)
        where T : class => MapInSession(route, (context, session) =>
            Task.FromResult(Written(database.Read(state => answer(new Request(context, route, state, session))))));

    /// <summary>For a question that is too long for an address.</summary>
    public void Read<TBody, T>(Route<TBody, T> route, Func<Request, TBody, Answer<T>> answer)
        where TBody : class
        where T : class => MapInSession(route, async (context, session) =>
            await BodyAsync<TBody>(context) is { } body
                ? Written(database.Read(state => answer(new Request(context, route, state, session), body)))
                : Refusal.InvalidValue);

    /// <summary>
    /// The Request is built inside the transaction, so that everything it reads comes from the same
    /// state that the answer changes.
    /// </summary>
    public void Change<T>(Route<T> route, Func<Request, Answer<T>> answer)
        where T : class => MapInSession(route, (context, session) =>
            ChangeOnceAsync(context, session, state => answer(new Request(context, route, state, session))));

    /// <summary>
    /// The body is read in full before the transaction begins, so a slow upload does not hold one
    /// open. A body that BodyAsync turns down never reaches the database.
    /// </summary>
    public void Change<TBody, T>(Route<TBody, T> route, Func<Request, TBody, Answer<T>> answer)
        where TBody : class
        where T : class => MapInSession(route, async (context, session) =>
            await BodyAsync<TBody>(context) is { } body
                ? await ChangeOnceAsync(context, session, state => answer(new Request(context, route, state, session), body))
                : Refusal.InvalidValue);

    /// <summary>For what is asked before there is a session.</summary>
    public void Open<T>(Route<T> route, Func<HttpContext, T> answer)
        where T : class => Map(route, context => Task.FromResult<Answer<byte[]>>(Written(answer(context))));

    /// <summary>For the login, which makes the session.</summary>
    internal void Open<TBody, T>(Route<TBody, T> route, Func<Transaction, TBody, AddressBudget, Answer<T>> answer)
        where TBody : class
        where T : class => Map(route, async context =>
        {
            // This must come before the first read of the body, since the limit can no longer be
            // set once reading has begun. It narrows the host's general limit of 64 KB to 8 KB for
            // callers without a session.
            context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = LongestOpenBody;
            // The price is spent before the body is read, and the same budget goes on to the
            // answer, which can draw on it further.
            var budget = AddressBudget.Of(context);
            await budget.TrySpendAsync(AddressBudget.PriceOfLogin, context.RequestAborted);
            return await BodyAsync<TBody>(context) is { } body
                ? await database.ChangeAsync(state => Written(answer(state, body, budget)))
                : Refusal.InvalidValue;
        });

    /// <summary>The token comes first: a stranger must cost neither the reading of a body nor a turn at the lock.</summary>
    private void MapInSession(WebCallInfo route, Func<HttpContext, Session, Task<Answer<byte[]>>> answer) =>
        Map(route, async context =>
        {
            // This lookup is a read of its own and is over before the answer starts; a change
            // opens its transaction later and only receives the session found here.
            var session = database.Read(state => Sessions.ByToken(state, Sessions.TokenIn(context.Request.Headers.Authorization)));
            // A session without a player gets through to GetAccountFormat alone, as Request.Player
            // and Request.Profile throw when there is no such player. The comparison is between
            // route templates, not the address that was asked for.
            return session is not null && (session.HasPlayer || route.Path == WebServiceURL.GetAccountFormat.Path)
                ? await answer(context, session)
                : Refusal.Unauthorized;
        });

    /// <summary>
    /// Runs a change at most once for a request id whose answer is still found. The answer is
    /// looked up by player, id and token.
    /// </summary>
    private Task<Answer<byte[]>> ChangeOnceAsync<T>(HttpContext context, Session session, Func<Transaction, Answer<T>> change)
        where T : class
    {
        var header = context.Request.Headers[RequestId.Header].ToString();
        var token = Sessions.TokenIn(context.Request.Headers.Authorization);
        // Without an id a repeat cannot be recognised: the change runs each time it is sent, and
        // no answer is kept.
        if (header.Length == 0)
        {
            return database.ChangeAsync(state => Written(change(state)));
        }

        // An id that is no Guid is refused before a transaction is opened.
        return !Guid.TryParse(header, out var request) ? Task.FromResult<Answer<byte[]>>(Refusal.InvalidValue) : database.ChangeAsync(state =>
        {
            // Lookup, change and keeping belong in one transaction. Otherwise a failure between
            // them could leave a change made without its answer, and a repeat would make it again.
            var (given, last) = KeptAnswers.Find(state, session.Player, request, token);
            if (given is not null)
            {
                return given;
            }

            var answer = Written(change(state));
            // A refusal has no record, so it is not kept and the same id may be tried again. An
            // answer with nothing to tell is an empty array, not null, and is kept too.
            if (answer.Record is { } written)
            {
                // Kept answers are numbered onward from what Find reported: after 7 comes 8.
                KeptAnswers.Keep(state, session.Player, last + 1, request, written, token);
            }

            return answer;
        });
    }

    /// <summary>
    /// Null stands for any body that cannot be used, and the callers answer it with InvalidValue. A
    /// body over the limit throws while it is read instead, which the host answers as too large.
    /// </summary>
    private static async Task<T?> BodyAsync<T>(HttpContext context)
        where T : class
    {
        // A web page in the player's browser may send other types unasked, as a form does.
        if (!context.Request.HasJsonContentType())
        {
            return null;
        }

        using var reader = new StreamReader(context.Request.Body, Encoding.UTF8);
        var reading = JSonConverter.Read<T>(await reader.ReadToEndAsync());
        return reading.IsFaithful ? reading.Value : null;
    }

    /// <summary>
    /// A path like "/a/{0}?b={1}" is registered as "/a/{p0}"; Request.Text later finds parameter 0
    /// under "p0" and parameter 1 under the query name "b".
    /// </summary>
    private void Map(WebCallInfo route, Func<HttpContext, Task<Answer<byte[]>>> answer)
    {
        // Parameters of the address get names; those of the query are read by theirs.
        var path = route.Path.Split('?')[0].Replace("{", "{p", StringComparison.Ordinal);
        // Routes of no service lie at the root; those of the service game begin with "/game/api".
        var service = route.Service == ERestServiceType.notSupported ? "" : $"/{route.Service}/api";
        endpoints.MapMethods(service + path, [route.Method.ToString()], async (HttpContext context) =>
        {
            var (written, refusal) = await answer(context);
            await (refusal is null ? SendAsync(context, written ?? []) : RefuseAsync(context, refusal));
        });
    }

    public static Task WriteAsync(HttpContext context, object? record, int status = StatusCodes.Status200OK) =>
        SendAsync(context, Written(record), status);

    private static Task SendAsync(HttpContext context, byte[] written, int status = StatusCodes.Status200OK)
    {
        // Nothing to tell means 204 without a body, whatever status was passed in.
        if (written.Length == 0)
        {
            context.Response.StatusCode = StatusCodes.Status204NoContent;
            return Task.CompletedTask;
        }

        context.Response.StatusCode = status;
        context.Response.ContentType = "application/json";
        // Counted in bytes, as the array is already encoded.
        context.Response.ContentLength = written.Length;
        return context.Response.Body.WriteAsync(written).AsTask();
    }

    private static Answer<byte[]> Written<T>(Answer<T> answer)
        where T : class => answer.Refusal is { } refusal ? refusal : Written(answer.Record);

    /// <summary>Empty when there is nothing to tell.</summary>
    private static byte[] Written(object? record) => record is null ? [] : Encoding.ASCII.GetBytes(JSonConverter.ToJSon(record));

    /// <summary>
    /// Wraps the error in a ServerException whose type names the payload's class. Handled is true
    /// below 500, so a 404 counts as handled and a 500 does not.
    /// </summary>
    public static Task RefuseAsync(HttpContext context, Refusal refusal)
    {
        var error = new ErrorInfo
        {
            httpStatus = refusal.Status,
            errorCode = refusal.Code,
            message = refusal.Message,
            handled = refusal.Status < StatusCodes.Status500InternalServerError,
        };
        return WriteAsync(context, new ServerException { type = nameof(ErrorInfo), payload = error }, refusal.Status);
    }
}
