using Fennow.Engine.Localisation;
using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Cards;

/// <summary>The icon and the label of one kind of number on cards.</summary>
public sealed class CardStatEntry
{
    public ESpellInfoType SpellInfoType { get; init; }

    public TextureId StatTextureId { get; init; } = TextureId.Invalid;

    [Term]
    public string StatNameLocId { get; init; } = "";
}
