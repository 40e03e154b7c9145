using System.Net;
using Fennow.Server.Settings;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Fennow.Server.Hosting;

/// <summary>What all who come from one address have together: so many connections, so much work, so many new players and changes of status.</summary>
internal sealed class AddressBudget(IPAddress address, ServicesSettings settings)
{
    /// <summary>The unit is the work for a message of a match.</summary>
    public const int PriceOfRequest = 5;
    public const int PriceOfSearch = 20;
    public const int PriceOfLogin = 50;

    /// <summary>What an address has not used of the last seconds, it may use at once: a game starts with many requests.</summary>
    private const int SecondsAtOnce = 10;

    private readonly Allowance work = new(settings.host.workPerSecond, SecondsAtOnce * settings.host.workPerSecond);
    private readonly Allowance newPlayers = new(settings.account.newPlayersPerMinute / 60.0, settings.account.newPlayersAtOnce);
    private readonly Allowance statuses = new(perSecond: 1, most: 20);

    public IPAddress Address => address;

    /// <summary>The connections that wait for a request, the oldest first.</summary>
    public LinkedList<ConnectionSlot> Idle { get; } = [];

    /// <summary>Those with a request that is being answered, or an open socket.</summary>
    public LinkedList<ConnectionSlot> Asking { get; } = [];

    public int ConnectionCount => Idle.Count + Asking.Count;

    private static long Now => Environment.TickCount64;

    /// <summary>Of the request, or of the one that a socket has grown from.</summary>
    public static AddressBudget Of(HttpContext context) => context.Features.GetRequiredFeature<AddressBudget>();

    /// <summary>Waits until so much is left, behind whatever else from this address waits.</summary>
    /// <returns>False when that was cancelled. In a flood this happens too often for exceptions.</returns>
    public async ValueTask<bool> TrySpendAsync(int price, CancellationToken cancellation)
    {
        var wait = work.Borrow(price, Now);
        if (wait > TimeSpan.Zero)
        {
            await Task.Delay(wait, cancellation).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (cancellation.IsCancellationRequested)
            {
                // A flood that was broken off leaves no debt to whoever else comes from here.
                work.Borrow(-price, Now);
                return false;
            }
        }

        return true;
    }

    /// <returns>False when too many have come from here: they would fill the disk.</returns>
    public bool MayBringNewPlayer() => newPlayers.TryTake(1, Now);

    /// <returns>False when there were too many: each goes to all friends and the whole clan.</returns>
    public bool MayChangeStatus() => statuses.TryTake(1, Now);
}
