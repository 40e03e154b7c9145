/*
 * Carries a change in one currency, whose name CurrencyType parses when read.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class CurrencyDeltaDto
{
    public string currencyType = "";
    public int currencyDelta;

    /// <summary>
    /// An empty name gives SOFT; an unknown one throws ArgumentException, also out of ToString.
    /// </summary>
    public CurrencyType CurrencyType => MemberNamed.Of<CurrencyType>(currencyType);

    public override string ToString() => $"{CurrencyType} currencyDelta {currencyDelta}";
}
