using System.Text.Json.Serialization;
using Fennow.Engine.Localisation;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Cards;

/// <summary>A card as the screens show it, whatever its level.</summary>
public sealed class CardDefinition
{
    /// <summary>The name by which authors know it.</summary>
    public string DebugCardId { get; init; } = "";

    public SpellGroupId CardId { get; init; } = SpellGroupId.Invalid;

    public TextureId MainTexture { get; init; } = TextureId.Invalid;

    /// <summary>Of a hireling: its figure on a disc.</summary>
    public TextureId RoundTexture { get; init; } = TextureId.Invalid;

    /// <summary>A sprite of the tiles that it hits, when there is one.</summary>
    public TextureId AoeGridTexture { get; init; } = TextureId.Invalid;

    [Term]
    public string CardName { get; init; } = "";

    [Term]
    public string CardDesc { get; init; } = "";

    /// <summary>What a hireling is like by day; empty for spells.</summary>
    [Term]
    public string DayEffect { get; init; } = "";

    [Term]
    public string NightEffect { get; init; } = "";

    public ERarity Rarity { get; init; }

    /// <summary>At the level that the player owns, or the first.</summary>
    [JsonIgnore]
    public SpellDefinition SpellDefinition
    {
        get => field ?? throw new InvalidOperationException($"The card module has not given {DebugCardId} a level.");
        set;
    }

    /// <summary>From which it can be found, as the backend says.</summary>
    [JsonIgnore]
    public int Tier { get; set; }

    public override string ToString() => $"{CardId} {IdMapping.GetSpellGroupIdName(CardId)}";
}
