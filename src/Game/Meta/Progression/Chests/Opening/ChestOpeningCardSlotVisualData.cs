using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Meta.Progression.Chests.Opening;

/// <summary>The copies of one card that a chest gave.</summary>
public sealed record ChestOpeningCardSlotVisualData
{
    public required RarityVisualEntry RarityVisual { get; init; }

    /// <summary>A term.</summary>
    public string CardName { get; init; } = "";

    public int Level { get; init; }

    /// <summary>The copies that this chest gave.</summary>
    public int Count { get; init; }

    public TextureId CardTextureId { get; init; } = TextureId.Invalid;

    /// <summary>The copies owned, with those of this chest.</summary>
    public int CurrentCardCount { get; init; }

    /// <summary>The copies that the next level needs.</summary>
    public int TotalCardCount { get; init; } = CardCopies.NoUpgrade;

    public ClockVisualEntry? ClockCycleVisual { get; init; }

    public bool IsUpgradeAvailable { get; init; }

    public bool HasReachMaxLevel { get; init; }

    public ESpellType SpellType { get; init; }

    /// <summary>Hirelings have none.</summary>
    public int? ManaCost { get; init; }

    /// <summary>Every copy that the player has ever owned came from this chest.</summary>
    public bool IsNew => Level == 1 && Count == CurrentCardCount;

    public static ChestOpeningCardSlotVisualData Of(CardDefinition card, int gained, int owned)
    {
        var (face, copies) = (CardVisualData.Of(card), CardCopies.Of(card, owned));
        return new ChestOpeningCardSlotVisualData
        {
            RarityVisual = face.RarityVisual ?? throw new InvalidOperationException($"The rarity {card.Rarity} has no look."),
            CardName = card.CardName,
            Level = face.Level,
            Count = gained,
            CardTextureId = face.CardTextureId,
            CurrentCardCount = owned,
            TotalCardCount = copies.Needed,
            ClockCycleVisual = face.ClockCycleVisual,
            IsUpgradeAvailable = copies.State == ECardUpgradeState.CanUpgrade,
            HasReachMaxLevel = face.HasReachMaxLevel,
            SpellType = card.SpellDefinition.SpellType,
            ManaCost = face.ManaCost,
        };
    }
}
