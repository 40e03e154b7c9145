using System.Net;
using System.Net.Sockets;
using Fennow.Server.Storage;

namespace Fennow.Server.Accounts;

/// <summary>
/// How many new players the host makes: any number of friends, yet no flood of them that fills its disk. Asked in changes,
/// which follow one another.
/// </summary>
internal sealed class Admission(AccountSettings settings, ServerClock clock)
{
    /// <summary>Of an IPv6 address, the part that a provider gives to one line. The rest is its owner's to choose.</summary>
    private const int NetworkBytes = 8;

    private const double SecondsPerMinute = 60;

    /// <summary>Of lines from which somebody has come lately. No timer looks after them: the services also run inside an idle game.</summary>
    private readonly Dictionary<string, Allowance> allowances = [];

    public bool Allows(Transaction state, IPAddress address)
    {
        var now = clock.Elapsed;
        foreach (var (other, allowance) in allowances)
        {
            if (allowance.IsWhole(now))
            {
                allowances.Remove(other);
            }
        }

        var line = LineOf(address);
        allowances.TryAdd(line, new Allowance(settings.newPlayersPerMinute / SecondsPerMinute, settings.newPlayersAtOnce));
        return allowances[line].TryTake(1, now) && Newcomers.Count(state) < settings.mostNewcomers;
    }

    private static string LineOf(IPAddress address) =>
        address is { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false }
            ? Convert.ToHexString(address.GetAddressBytes().AsSpan(0, NetworkBytes))
            : address.MapToIPv4().ToString();
}
