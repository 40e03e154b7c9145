namespace Fennow.Protocol.Backend.Catalogue;

public sealed class CatalogueAbility
{
    public int heroId;

    /// <summary>The position among the hero's abilities, from 1.</summary>
    public int order;
    public bool passive;
    public bool enabled;
}
