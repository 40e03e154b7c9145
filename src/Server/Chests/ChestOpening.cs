using Fennow.Protocol.Backend.Progression;

namespace Fennow.Server.Chests;

/// <summary>An opening with its answer, kept for a client that asks again because the answer was lost.</summary>
public sealed class ChestOpening
{
    public EChestType Kind { get; set; }

    public ChestSubtype Subtype { get; set; }

    public int Slot { get; set; }

    /// <summary>In milliseconds since 1970.</summary>
    public long At { get; set; }

    public ChestItemsDto Items { get; set; } = new();
}
