using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Collectibles;

/// <summary>What is shown where something is picked up.</summary>
public sealed class CollectibleModuleConfig
{
    public required VfxId VfxCollectOutDay { get; init; }

    public required VfxId VfxCollectOutNight { get; init; }
}
