using Fennow.Engine.Localisation;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Cards;

/// <summary>The icon, the name and the explanation of one category of spells.</summary>
public sealed class CardEffectDescriptionEntry
{
    public EPowerCategory EffectType { get; init; }

    public TextureId EffectTextureId { get; init; } = TextureId.Invalid;

    [Term]
    public string EffectNameLocId { get; init; } = "";

    [Term]
    public string EffectDescriptionLocId { get; init; } = "";
}
