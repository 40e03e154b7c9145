using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Fennow.Server.Settings;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Fennow.Server.Hosting;

/// <summary>
/// The one way in. Accounts are free, so nothing is counted by them: connections and work are shared out by address. Whoever takes
/// more than a home full of games waits, and loses connections first; nobody else notices.
/// </summary>
internal sealed class ConnectionGate(ServicesSettings settings)
{
    private const int NetworkBytes = 8;

    private readonly Lock gate = new();
    private readonly int most = Math.Min(settings.host.connections, OpenFilesLimit() / 2);
    private readonly Dictionary<IPAddress, AddressBudget> budgets = [];
    private int count;

    /// <summary>For the web server: serves a connection from its opening to its end.</summary>
    public ConnectionDelegate Guard(ConnectionDelegate next) => async connection =>
    {
        var slot = new ConnectionSlot(connection);
        if (TryLetIn(slot, (connection.RemoteEndPoint as IPEndPoint)?.Address))
        {
            connection.Features.Set(slot);
            try
            {
                await next(connection);
            }
            finally
            {
                TakeBack(slot);
            }
        }
    };

    /// <summary>Serves a request, once the budget of its address can pay for it. A proxy on this machine has named another address than the connection's.</summary>
    public async Task ServeAsync(RequestDelegate next, HttpContext context)
    {
        var slot = context.Features.GetRequiredFeature<ConnectionSlot>();
        var budget = Move(slot, context.Connection.RemoteIpAddress, isAsking: true);
        context.Features.Set(budget);
        try
        {
            if (await budget.TrySpendAsync(AddressBudget.PriceOfRequest, context.RequestAborted))
            {
                await next(context);
            }
        }
        finally
        {
            Move(slot, budget.Address, isAsking: false);
        }
    }

    /// <summary>What the system lets this program open: connections, files and all else. Other systems than Linux let it have more than enough.</summary>
    private static int OpenFilesLimit()
    {
        const string Limits = "/proc/self/limits", Name = "Max open files";
        var line = File.Exists(Limits) ? File.ReadLines(Limits).FirstOrDefault(static line => line.StartsWith(Name, StringComparison.Ordinal)) : null;
        return int.TryParse(line?[Name.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries)[0], CultureInfo.InvariantCulture, out var limit)
            ? limit
            : int.MaxValue;
    }

    /// <summary>
    /// When no slot is left, the address that has the most gives up its oldest idle one. Where it is being answered on all, it gets no
    /// further one itself, and gives up the oldest only for another address.
    /// </summary>
    private bool TryLetIn(ConnectionSlot slot, IPAddress? address)
    {
        ConnectionSlot? displaced = null;
        lock (gate)
        {
            var budget = BudgetOf(address);
            if (count >= most)
            {
                var largest = budgets.Values.MaxBy(static budget => budget.ConnectionCount)!;
                if (largest == budget && budget.Idle.Count == 0)
                {
                    return false;
                }

                displaced = (largest.Idle.First ?? largest.Asking.First)!.Value;
                TakeBack(displaced);
            }

            slot.Queue = budget.Idle;
            count++;
        }

        displaced?.Close();
        return true;
    }

    private AddressBudget Move(ConnectionSlot slot, IPAddress? address, bool isAsking)
    {
        lock (gate)
        {
            var budget = BudgetOf(address);

            // Whose slot is lost is about to end.
            if (slot.Queue is not null)
            {
                slot.Queue = isAsking ? budget.Asking : budget.Idle;
            }

            return budget;
        }
    }

    private void TakeBack(ConnectionSlot slot)
    {
        lock (gate)
        {
            count -= slot.Queue is null ? 0 : 1;
            slot.Queue = null;
        }
    }

    /// <param name="address">Of IPv6 only the part counts that a provider gives to one line: the rest is its owner's to choose.</param>
    private AddressBudget BudgetOf(IPAddress? address)
    {
        var line = address switch
        {
            null => IPAddress.None,
            { IsIPv4MappedToIPv6: true } => address.MapToIPv4(),
            { AddressFamily: AddressFamily.InterNetworkV6 } => new IPAddress([.. address.GetAddressBytes().Take(NetworkBytes), .. new byte[NetworkBytes]]),
            _ => address,
        };
        if (!budgets.TryGetValue(line, out var budget))
        {
            if (budgets.Count >= most)
            {
                // With what they have used: whoever comes from so many addresses gains nothing by that.
                foreach (var left in budgets.Values.Where(static budget => budget.ConnectionCount == 0))
                {
                    budgets.Remove(left.Address);
                }
            }

            budgets.Add(line, budget = new AddressBudget(line, settings));
        }

        return budget;
    }
}
