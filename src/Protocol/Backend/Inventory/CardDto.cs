/*
 * Describes a card family as plain data, with rarity and type as texts. Its log text joins the
 * valued fields as pairs and then names the flags that are set.
 */
namespace Fennow.Protocol.Backend.Inventory;

/// <summary>A card family of the game.</summary>
public sealed class CardDto
{
    public int id;
    public string name = "";
    public int tier;
    public string rarity = "";
    public string type = "";
    public int spellType;
    public bool enabled;
    public bool giveable;
    public bool targetable;

    /// <summary>Shows its strength at nightfall.</summary>
    public bool vivarirad;

    /// <summary>Shows its strength at sunrise.</summary>
    public bool sunpop;
    public bool startingCard;

    /// <summary>
    /// Unset flags are omitted: with only enabled and sunpop set, the text ends in "enabled sunpop
    /// " with its trailing blank.
    /// </summary>
    public override string ToString() => DebugText.Pairs(
            (nameof(id), id), (nameof(name), name), (nameof(tier), tier),
            (nameof(rarity), rarity), (nameof(type), type), (nameof(spellType), spellType))
        + ", " + DebugText.Flags(
            (nameof(enabled), enabled), (nameof(giveable), giveable), (nameof(targetable), targetable),
            (nameof(vivarirad), vivarirad), (nameof(sunpop), sunpop), (nameof(startingCard), startingCard));
}
