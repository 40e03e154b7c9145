/*
 * An event that ties an amount of hard currency to a user.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class HardCurrencyBonusEventDto
{
    public long userId;
    public string name = "";
    public int hardCurrency;
}
