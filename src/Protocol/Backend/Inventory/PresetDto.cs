namespace Fennow.Protocol.Backend.Inventory;

/// <summary>What a player takes into a match: hero, skins, deck, hirelings and abilities.</summary>
public sealed class PresetDto
{
    /// <summary>From 0; the route that selects a preset counts from 1.</summary>
    public int presetIndex;
    public long heroId;
    public long daySkinId;
    public long nightSkinId;
    public UserCardDto[] cards = [];
    public UserCardDto? hireling1;
    public UserCardDto? hireling2;

    /// <summary>Positions of the active and the passive ability.</summary>
    public int[] selectedSkills = [];
    public int selectedWorldEnchant;
    public bool selected;

    public override string ToString() =>
        $"preset {presetIndex}, hero {heroId}, abilities {string.Join(", ", selectedSkills)}{(selected ? ", SELECTED" : "")}\n";
}
