using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Collectibles;

/// <summary>Something that lies on the board until a unit picks it up.</summary>
public sealed class CollectibleDefinition : EntityDefinition
{
    /// <summary>Cast on the tile of whoever picks it up.</summary>
    public SpellId PickUpEffect { get; init; } = SpellId.Invalid;

    public ECollectableType CollectableType { get; init; } = ECollectableType.None;

    public SoundId PickUpSfxDay { get; init; } = SoundId.Invalid;

    public SoundId PickUpSfxNight { get; init; } = SoundId.Invalid;
}
