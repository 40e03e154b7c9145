using System.Net;
using System.Net.Sockets;
using Fennow.Server.ContentFiles;
using Fennow.Server.Rooms;
using Fennow.Server.Settings;
using Fennow.Server.Storage;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.Routing;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Fennow.Server.Hosting;

/// <summary>
/// The running services. The game starts them in its own process on loopback; as a program of their own they serve
/// players on several machines. Either way a client only needs <see cref="Root"/>.
/// </summary>
public sealed class ServicesHost : IAsyncDisposable
{
    private const int LongestBody = 64 * 1024;

    /// <summary>In bytes: what a client has sent while its address waits must not fill the memory.</summary>
    private const int MostUnread = 16 * 1024;
    private const string BindAdvice = "To let players on other machines in, choose 0.0.0.0, behind a router too.";

    /// <summary>For requests that are being answered when the services end.</summary>
    private static readonly TimeSpan lastPatience = TimeSpan.FromSeconds(5);

    private readonly WebApplication application;
    private readonly CancellationTokenSource stopping = new();
    private readonly Task roomTimer;
    private readonly Task clanTimer;

    private ServicesHost(WebApplication application, Database database, Services services)
    {
        this.application = application;
        Database = database;
        Services = services;
        Root = application.Urls.First();
        roomTimer = services.Options.HasRoomTimer ? RoomTimer.RunAsync(services.Realtime, services.Options.Log, stopping.Token) : Task.CompletedTask;
        clanTimer = services.ClanStandings.FollowCalendarAsync(services.Options.Log, stopping.Token);
    }

    /// <summary>The address from which everything else follows, without a slash at the end.</summary>
    public string Root { get; }

    internal Services Services { get; }

    internal Database Database { get; }

    internal IEnumerable<RouteEndpoint> Routes =>
        ((IEndpointRouteBuilder)application).DataSources.SelectMany(static source => source.Endpoints).OfType<RouteEndpoint>();

    /// <summary>Returns once requests are answered.</summary>
    /// <exception cref="SettingsException">A file of settings is not good.</exception>
    /// <exception cref="StorageException">The database cannot be used.</exception>
    /// <exception cref="IOException">Another program has the port, and the host may not move.</exception>
    public static async Task<ServicesHost> StartAsync(ServicesOptions options)
    {
        var rules = GameRules.Load(options.ShippedFolder, options.DataFolder, options.SkipsTutorial);
        var port = options.Port ?? rules.Settings.host.port;
        var bind = options.Bind ?? rules.Settings.host.bind;
        if (!IPAddress.TryParse(bind, out var address))
        {
            throw new SettingsException($"'{bind}' is no IP address. {BindAdvice}");
        }

        var database = new Database(options.DataFolder, rules, options.Time);
        try
        {
            try
            {
                return await ListenAsync(options, rules, database, new IPEndPoint(address, port));
            }
            catch (Exception error) when (IsPortTaken(error) && options.MayMove)
            {
                return await ListenAsync(options, rules, database, new IPEndPoint(address, port: 0));
            }
            catch (Exception error) when (IsPortTaken(error))
            {
                throw new IOException($"Another program has port {port}, perhaps an open game. Close it, or choose another port.", error);
            }
            catch (SocketException error)
            {
                throw new IOException($"This machine cannot listen on {address}, port {port}: {error.Message}. {BindAdvice}", error);
            }
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        await stopping.CancelAsync();
        await Task.WhenAll(roomTimer, clanTimer);
        await Services.Realtime.StopAsync();

        // Requests still need the database and what the application holds.
        using var patience = new CancellationTokenSource(lastPatience);
        await application.StopAsync(patience.Token);
        await application.DisposeAsync();
        Database.Dispose();
    }

    /// <summary>Of two programs that bind it in the same moment, the second learns it only when it begins to listen.</summary>
    private static bool IsPortTaken(Exception error) =>
        error is IOException { InnerException: AddressInUseException } or SocketException { SocketErrorCode: SocketError.AddressAlreadyInUse };

    private static async Task<ServicesHost> ListenAsync(ServicesOptions options, GameRules rules, Database database, IPEndPoint endPoint)
    {
        var gate = new ConnectionGate(rules.Settings);
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.Services.Configure<SocketTransportOptions>(static sockets => sockets.MaxReadBufferSize = MostUnread);
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = kestrel.Limits.MaxRequestBufferSize = LongestBody;
            kestrel.Listen(endPoint, listening => listening.Use(gate.Guard));
        });

        var application = builder.Build();
        application.Use(next => context => AnswerFailures(next, context, options.Log));

        // Only of a proxy on this machine, as is standard: anybody else could name any address.
        application.UseForwardedHeaders(new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor });
        application.Use(next => context => gate.ServeAsync(next, context));
        application.UseWebSockets();
        if (rules.Settings.content.serve)
        {
            ContentServer.Map(application, Path.Combine(options.DataFolder, "content"));
        }

        application.UseRouting();
        var services = new Services(options, rules, database);
        services.Map(application);
        application.UseEndpoints(_ => { });
        application.Run(context => ServiceRouter.RefuseAsync(context, Refusal.NotFound));
        try
        {
            await application.StartAsync();
        }
        catch
        {
            await application.DisposeAsync();
            throw;
        }

        return new ServicesHost(application, database, services);
    }

    private static async Task AnswerFailures(RequestDelegate next, HttpContext context, Action<string> log)
    {
        try
        {
            await next(context);
        }
        catch (BadHttpRequestException refused)
        {
            await ServiceRouter.RefuseAsync(
                context, refused.StatusCode == StatusCodes.Status413PayloadTooLarge ? Refusal.TooLarge : Refusal.InvalidValue);
        }
        catch (Exception failure) when (!IsCutOff(context, failure))
        {
            // The route, not the address: that may hold an account or a token.
            log($"{context.Request.Method} {context.GetEndpoint()?.DisplayName}: {failure}");
            if (!context.Response.HasStarted)
            {
                await ServiceRouter.RefuseAsync(context, Refusal.Failed);
            }
        }
    }

    /// <summary>
    /// Other failures count also when the client has gone since. When the gate has closed the connection,
    /// <see cref="HttpContext.RequestAborted"/> tells of it only a moment later.
    /// </summary>
    private static bool IsCutOff(HttpContext context, Exception failure) =>
        (failure is OperationCanceledException or IOException && context.RequestAborted.IsCancellationRequested)
        || failure is OperationCanceledException { InnerException: ConnectionAbortedException };

    /// <summary>Leaves the signals that end a program to that program; a host would catch them for itself.</summary>
    private sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
