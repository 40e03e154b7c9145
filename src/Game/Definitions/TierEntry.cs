using System.Text.Json.Serialization;
using Fennow.Engine.Localisation;
using Fennow.Engine.UI;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>A tier: its number for the backend, the map that is played in it, its title and icons.</summary>
public sealed class TierEntry : IDatabaseEntry<TierId, TierEntry>
{
    [JsonPropertyName("id")]
    public int RawId { get; init; }

    [JsonPropertyName("tierId")]
    public TierId Id { get; init; } = TierId.Invalid;

    public MapId MapId { get; init; } = MapId.Invalid;

    [Term]
    public string TitleLocId { get; init; } = "";

    public TextureId LowResIconId { get; init; } = TextureId.Invalid;

    public TextureId HighResIconId { get; init; } = TextureId.Invalid;

    TierEntry IDatabaseEntry<TierId, TierEntry>.Value => this;

    /// <summary>Names it with the word for a tier before its title.</summary>
    public void ShowIn(Text text) => text.Compose(texts => texts.Get("Screens/ShopScreen/txtTier", ("tier_name", texts[TitleLocId])));
}
