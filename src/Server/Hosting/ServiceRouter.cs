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
/// A method that changes something runs in a transaction which a refusal undoes.
/// </summary>
public sealed class ServiceRouter(IEndpointRouteBuilder endpoints, Database database)
{
    /// <summary>Room for the accounts of a device, with the providers' tokens.</summary>
    private const int LongestOpenBody = 8 * 1024;

    public void Read<T>(WebCallInfo route, Func<Request, Answer<T>> answer)
        where T : class => MapInSession("GET", route, (context, session) =>
            Task.FromResult(database.Read(state => answer(new Request(context, route, state, session)))));

    /// <summary>For a question that is too long for an address.</summary>
    public void Read<TBody, T>(string method, WebCallInfo route, Func<Request, TBody, Answer<T>> answer)
        where TBody : class
        where T : class => MapInSession<T>(method, route, async (context, session) =>
            await BodyAsync<TBody>(context) is { } body
                ? database.Read(state => answer(new Request(context, route, state, session), body))
                : Refusal.InvalidValue);

    public void Change<T>(string method, WebCallInfo route, Func<Request, Answer<T>> answer)
        where T : class => MapInSession(method, route, (context, session) =>
            database.ChangeAsync(state => answer(new Request(context, route, state, session))));

    /// <typeparam name="TBody">The record that the request must bring.</typeparam>
    public void Change<TBody, T>(string method, WebCallInfo route, Func<Request, TBody, Answer<T>> answer)
        where TBody : class
        where T : class => MapInSession<T>(method, route, async (context, session) =>
            await BodyAsync<TBody>(context) is { } body
                ? await database.ChangeAsync(state => answer(new Request(context, route, state, session), body))
                : Refusal.InvalidValue);

    /// <summary>For the one request that comes before any session.</summary>
    public void Open<TBody, T>(WebCallInfo route, Func<Transaction, TBody, Answer<T>> answer)
        where TBody : class
        where T : class => Map<T>("POST", route, async context =>
        {
            context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = LongestOpenBody;
            return await BodyAsync<TBody>(context) is { } body
                ? await database.ChangeAsync(state => answer(state, body))
                : Refusal.InvalidValue;
        });

    /// <summary>The token comes first: a stranger must cost neither the reading of a body nor a turn at the lock.</summary>
    private void MapInSession<T>(string method, WebCallInfo route, Func<HttpContext, Session, Task<Answer<T>>> answer)
        where T : class => Map<T>(method, route, async context =>
        {
            var session = database.Read(state => Sessions.ByToken(state, Sessions.TokenIn(context.Request.Headers.Authorization)));
            return session is not null && (session.HasPlayer || route.Route == WebServiceURL.GetAccountFormat.Route)
                ? await answer(context, session)
                : Refusal.Unauthorized;
        });

    private static async Task<T?> BodyAsync<T>(HttpContext context)
        where T : class
    {
        using var reader = new StreamReader(context.Request.Body, Encoding.UTF8);
        var reading = JSonConverter.Read<T>(await reader.ReadToEndAsync());
        return reading.IsFaithful ? reading.Value : null;
    }

    private void Map<T>(string method, WebCallInfo route, Func<HttpContext, Task<Answer<T>>> answer)
        where T : class
    {
        // Parameters of the address get names; those of the query are read by theirs.
        var path = route.Route.Split('?')[0].Replace("{", "{p", StringComparison.Ordinal);
        var service = route.Service == ERestServiceType.notSupported ? "" : $"/{route.Service}/api";
        endpoints.MapMethods(service + path, [method], async (HttpContext context) =>
        {
            var (record, refusal) = await answer(context);
            await (refusal is null ? WriteAsync(context, record) : RefuseAsync(context, refusal));
        });
    }

    public static Task WriteAsync(HttpContext context, object? record, int status = StatusCodes.Status200OK)
    {
        if (record is null)
        {
            context.Response.StatusCode = StatusCodes.Status204NoContent;
            return Task.CompletedTask;
        }

        var bytes = Encoding.ASCII.GetBytes(JSonConverter.ToJSon(record));
        context.Response.StatusCode = status;
        context.Response.ContentType = "application/json";
        context.Response.ContentLength = bytes.Length;
        return context.Response.Body.WriteAsync(bytes).AsTask();
    }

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
