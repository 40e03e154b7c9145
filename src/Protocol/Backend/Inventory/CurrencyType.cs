/*
 * Numbers the currencies; SOFT, being 0, is what MemberNamed.Of returns for an empty name.
 */
namespace Fennow.Protocol.Backend.Inventory;

public enum CurrencyType
{
    /// <summary>Gold.</summary>
    SOFT = 0,

    /// <summary>Shards.</summary>
    HARD = 1,
    SUN_GEM = 2,
    MOON_GEM = 3,
}
