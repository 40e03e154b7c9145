using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Catalogue;

public sealed class CatalogueSkin
{
    public long id;
    public string name = "";
    public int heroId;

    /// <summary>The name of a <see cref="SkinType"/>.</summary>
    public string type = "";
    public bool enabled;
}
