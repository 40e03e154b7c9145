/*
 * Pairs a map's text id with its size, for ServicesCatalogue's list.
 */
namespace Fennow.Protocol.Backend.Catalogue;

public sealed class CatalogueMap
{
    public string id = "";
    public int width;
    public int height;
}
