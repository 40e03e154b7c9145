using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Meta.Collection.Widgets;

/// <summary>What a card shows. Begin with <see cref="Of"/> and say by <c>with</c> what differs on your screen.</summary>
/// <param name="Level">0 for a card that shows none.</param>
/// <param name="IsLevelingUp">Whether it can be upgraded now.</param>
public sealed record CardVisualData(
    TextureId CardTextureId,
    int Level,
    bool HasReachMaxLevel,
    bool IsLevelingUp,
    RarityVisualEntry? RarityVisual,
    ClockVisualEntry? ClockCycleVisual)
{
    /// <summary>Hirelings have none.</summary>
    public int? ManaCost { get; init; }

    /// <summary>For the bar, on a card that <see cref="CardWidget.ShowsCopies"/>.</summary>
    public CardCopies? Copies { get; init; }

    /// <summary>Without colour: not found yet, or not to be played now.</summary>
    public bool IsLocked { get; init; }

    /// <summary>A match's cards have a frame of their own.</summary>
    public bool IsInMatch { get; init; }

    /// <summary>Several of it at once, as a chest or the shop gives them.</summary>
    public bool IsStack { get; init; }

    /// <summary>As the player has it; one that is not found yet stands at its first level, without copies.</summary>
    public static CardVisualData Of(CardDefinition card)
    {
        var (spell, visuals) = (card.SpellDefinition, GameEngine.Module<IUIModule>().VisualConfig);
        var copies = CardCopies.Of(card, GameEngine.Module<IInventoryModule>().GetCard(card.CardId.Number())?.count ?? 0);
        return new CardVisualData(
            card.MainTexture,
            spell.Level,
            HasReachMaxLevel: copies.State == ECardUpgradeState.Maxed,
            IsLevelingUp: GameEngine.Module<ICardModule>().CanUpdate(card.CardId),
            visuals.GetRarityEntry(card.Rarity),
            visuals.GetClockCycleEntry(spell.ClockCycle))
        {
            ManaCost = spell.SpellType == ESpellType.Minion ? null : spell.Cost.CostQuantity,
            Copies = copies,
        };
    }
}
