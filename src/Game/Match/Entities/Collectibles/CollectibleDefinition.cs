using Fennow.Engine.Localisation;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Collectibles;

/// <summary>Something that lies on the board until a unit picks it up.</summary>
public sealed class CollectibleDefinition : EntityDefinition
{
    [Term]
    public string Title { get; init; } = "";

    /// <summary>The term of the line that says what it does.</summary>
    [Term]
    public string Description { get; init; } = "";

    /// <summary>Cast on the tile of whoever picks it up.</summary>
    public SpellId PickUpEffect { get; init; } = SpellId.Invalid;

    public ECollectableType CollectableType { get; init; } = ECollectableType.None;

    public SoundId PickUpSfxDay { get; init; } = SoundId.Invalid;

    public SoundId PickUpSfxNight { get; init; } = SoundId.Invalid;
}
