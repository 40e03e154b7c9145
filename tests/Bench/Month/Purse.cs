using Fennow.Protocol.Backend.Inventory;
using Fennow.Server.Players;

namespace Fennow.Bench.Month;

/// <summary>Tells how much of a currency a player has earned, whatever they have spent of it.</summary>
internal sealed class Purse(CurrencyType currency)
{
    private int known;

    public int Earned { get; private set; }

    /// <summary>Before and after whatever only earns.</summary>
    public void Count(Player player)
    {
        Earned += Math.Max(0, player.Balance(currency) - known);
        known = player.Balance(currency);
    }

    /// <summary>After spending, which earns nothing.</summary>
    public void Forget(Player player) => known = player.Balance(currency);
}
