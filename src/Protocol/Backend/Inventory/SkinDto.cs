namespace Fennow.Protocol.Backend.Inventory;

/// <summary>A skin of the game, for one half of the day.</summary>
public sealed class SkinDto
{
    public long id;
    public string name = "";
    public long heroId;
    public string type = "";
    public bool enabled;
    public bool playable;
    public bool defaultSkin;

    public SkinType Type => MemberNamed.Of<SkinType>(type);
}
