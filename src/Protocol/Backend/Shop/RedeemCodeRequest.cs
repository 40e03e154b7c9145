/*
 * Carries one code to PromoCodeValidation as the body of its PUT.
 */
namespace Fennow.Protocol.Backend.Shop;

public sealed class RedeemCodeRequest
{
    public string code = "";
}
