using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.UI.Hub.Chests.Opening;

/// <summary>The copies of one card that a chest gave.</summary>
public sealed record ChestOpeningCardSlotVisualData
{
    /// <summary>In the place of the copies needed, when there is no next level.</summary>
    public const int NoUpgrade = -1;

    public required RarityVisualEntry RarityVisual { get; init; }

    /// <summary>In the player's language.</summary>
    public string CardName { get; init; } = "";

    public int Level { get; init; }

    /// <summary>The copies that this chest gave.</summary>
    public int Count { get; init; }

    public TextureId CardTextureId { get; init; } = TextureId.Invalid;

    /// <summary>The copies owned, with those of this chest.</summary>
    public int CurrentCardCount { get; init; }

    /// <summary>The copies that the next level needs.</summary>
    public int TotalCardCount { get; init; } = NoUpgrade;

    public ClockVisualEntry? ClockCycleVisual { get; init; }

    public bool IsUpgradeAvailable { get; init; }

    public bool HasReachMaxLevel { get; init; }

    public ESpellType SpellType { get; init; }

    /// <summary>Every copy that the player has ever owned came from this chest.</summary>
    public bool IsNew => Level == 1 && Count == CurrentCardCount;

    public static ChestOpeningCardSlotVisualData Of(CardDefinition card, int gained, int owned)
    {
        var visuals = GameEngine.Module<IUIModule>().VisualConfig;
        var balancing = GameEngine.Module<IGameBalancingModule>();
        var spell = card.SpellDefinition;
        var isMaxed = spell.Level == balancing.GetMaxLevelForRarity(card.Rarity);
        var needed = isMaxed ? null : balancing.GetCardChartForLevel(spell.Level, ERarity.Common)?.cardCost;
        return new ChestOpeningCardSlotVisualData
        {
            RarityVisual = visuals.GetRarityEntry(card.Rarity) ?? throw new InvalidOperationException($"The rarity {card.Rarity} has no look."),
            CardName = GameEngine.Platform.Texts[card.CardName],
            Level = spell.Level,
            Count = gained,
            CardTextureId = card.MainTexture,
            CurrentCardCount = owned,
            TotalCardCount = needed ?? NoUpgrade,
            ClockCycleVisual = visuals.GetClockCycleEntry(spell.ClockCycle),
            IsUpgradeAvailable = owned >= needed,
            HasReachMaxLevel = isMaxed,
            SpellType = spell.SpellType,
        };
    }
}
