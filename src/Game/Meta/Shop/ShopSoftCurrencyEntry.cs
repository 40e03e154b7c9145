using Fennow.Engine.Localisation;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Shop;

/// <summary>The title and the sprite of a gold pack.</summary>
public sealed class ShopSoftCurrencyEntry
{
    /// <summary>The code of its bundle.</summary>
    public string Id { get; init; } = "";

    public TextureId TextureId { get; init; } = TextureId.Invalid;

    [Term]
    public string NameLocId { get; init; } = "";
}
