namespace Fennow.Protocol.Backend.Progression;

/// <summary>The chest that the player's gems can open.</summary>
public sealed class GemChestDto
{
    public string subtype = "";
    public int tier;

    public ChestSubtype Subtype => MemberNamed.Of<ChestSubtype>(subtype);
}
