/*
 * Takes a snapshot of a card's look for the widget that draws it: Of asks the interface, balancing
 * and card modules once and keeps the answers in an immutable record. A later upgrade does not
 * reach it, so a screen has to call Of again.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Hub.Cards;

/// <summary>What a card shows.</summary>
/// <param name="IsLevelingUp">Whether it can be upgraded now.</param>
public sealed record CardVisualData(
    TextureId CardTextureId,
    int Level,
    bool HasReachMaxLevel,
    bool IsLevelingUp,
    RarityVisualEntry? RarityVisual,
    ClockVisualEntry? ClockCycleVisual)
{
    /// <summary>As the player has it.</summary>
    public static CardVisualData Of(CardDefinition card)
    {
        var (spell, visuals) = (card.SpellDefinition, GameEngine.Module<IUIModule>().VisualConfig);
        // A level at or above the rarity's cap counts as maxed, and either visual entry may be
        // null.
        return new CardVisualData(
            card.MainTexture,
            spell.Level,
            HasReachMaxLevel: spell.Level >= GameEngine.Module<IGameBalancingModule>().GetMaxLevelForRarity(card.Rarity),
            IsLevelingUp: GameEngine.Module<ICardModule>().CanUpdate(card.CardId),
            visuals.GetRarityEntry(card.Rarity),
            visuals.GetClockCycleEntry(spell.ClockCycle));
    }
}
