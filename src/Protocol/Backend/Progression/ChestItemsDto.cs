/*
 * Lists a chest's contents, with its kind and subtype as names that two properties parse into
 * enumerations.
 */
namespace Fennow.Protocol.Backend.Progression;

/// <summary>What a chest held.</summary>
public sealed class ChestItemsDto
{
    public int orbs;
    public int softCurrency;
    public int hardCurrency;
    public ChestCardDto[] cards = [];
    public string chestType = "";
    public string chestSubtype = "";

    /// <summary>
    /// An absent name reads as GAME, and an absent subtype below as COMMON.
    /// </summary>
    public EChestType ChestType => MemberNamed.Of<EChestType>(chestType);

    public ChestSubtype ChestSubtype => MemberNamed.Of<ChestSubtype>(chestSubtype);

    /// <summary>
    /// Prints the raw names, so an unknown one still shows instead of throwing.
    /// </summary>
    public override string ToString() =>
        $"gold {softCurrency}, shards {hardCurrency}, orbs {orbs}\ncards: {DebugText.List(cards)}\nchest: {chestType} {chestSubtype}";
}
