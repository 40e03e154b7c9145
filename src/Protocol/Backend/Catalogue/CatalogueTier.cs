namespace Fennow.Protocol.Backend.Catalogue;

public sealed class CatalogueTier
{
    public int tier;

    /// <summary>Where ranked matches of the tier are played.</summary>
    public string map = "";
}
