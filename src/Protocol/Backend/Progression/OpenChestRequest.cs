namespace Fennow.Protocol.Backend.Progression;

public sealed class OpenChestRequest
{
    /// <summary>0 for a chest without a slot.</summary>
    public int chestIndex;

    /// <summary>The name of a <see cref="ChestSubtype"/>.</summary>
    public string subtype = "";
}
