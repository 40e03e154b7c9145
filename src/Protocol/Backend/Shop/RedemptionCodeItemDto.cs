/*
 * One entry of RedeemCodeResponse.redemptionCodeItems: a kind, as text, and a number.
 */
namespace Fennow.Protocol.Backend.Shop;

public sealed class RedemptionCodeItemDto
{
    public string itemType = "";
    public int itemId;
}
