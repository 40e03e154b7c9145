namespace Fennow.Protocol.Backend.Catalogue;

/// <summary>A hero, with what comes with owning him and what he takes into a match when nobody chose.</summary>
public sealed class CatalogueHero
{
    public int id;

    /// <summary>The name of the hero's definition.</summary>
    public string name = "";
    public bool enabled;
    public long daySkin;
    public long nightSkin;

    /// <summary>Positions among the hero's abilities, from 1.</summary>
    public int activeAbility;
    public int passiveAbility;
    public long[] deck = [];
    public long[] hirelings = [];
}
