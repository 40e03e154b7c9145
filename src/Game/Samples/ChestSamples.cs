/*
 * Supplies the data for the chest prompts. The opening takes real cards from the card module and
 * adds made-up counts, so that module must have its cards first. The previews start from the data
 * of a chest type and tier and replace some values.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Progression.Chests.Opening;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Samples;

/// <summary>What the two prompts of a chest show as samples.</summary>
internal sealed class ChestSamples : ISampleList
{
    public IEnumerable<Sample> Samples =>
    [
        ManagedSample.With(EScreen.ChestOpeningPrompt, Opening),
        ManagedSample.With(EScreen.ChestPreviewPrompt, Preview),
        ManagedSample.With(EScreen.ChestPreviewPrompt, LockedPreview, state: "locked"),
    ];

    /// <summary>Every kind of reward. Of each rarity the card with the longest name, and the rare and the legendary one are new.</summary>
    private static ChestOpeningPromptControllerInfo Opening()
    {
        (int Gained, int Owned)[] copies = [(14, 31), (1, 1), (2, 3), (1, 1)];
        // Sorting puts the longest name first within a rarity, and DistinctBy keeps that first
        // card. Zip then pairs cards and counts by position, so the lowest rarity gets 14 gained
        // and 31 owned. It ends with the shorter side: a fifth rarity would be left out.
        var cards = GameEngine.Module<ICardModule>().Cards.Values.OfType<CardDefinition>()
            .OrderBy(static card => card.Rarity).ThenByDescending(static card => GameEngine.Platform.Texts[card.CardName].Length)
            .DistinctBy(static card => card.Rarity)
            .Zip(copies, static (card, count) => ChestOpeningCardSlotVisualData.Of(card, count.Gained, count.Owned));
        return new ChestOpeningPromptControllerInfo
        {
            ChestData = new ChestOpeningChestVisualData { ChestType = ChestSubtype.DUZEVA, CoinsCount = 240, ShardsCount = 6, OrbsCount = 2, CardsVisualDatas = [.. cards] },
            CurrentSoftCurrency = 12480,
            CurrentHardCurrency = 365,
        };
    }

    /// <summary>
    /// The values in the braces replace those extracted for tier 3, so the prompt shows the same
    /// timer, cost and video offer each time.
    /// </summary>
    private static ChestPreviewPromptControllerInfo Preview() => new(
        ChestPreviewVisualData.ExtractVisualData(ChestSubtype.DUZEVA, currentTier: 3) with
        {
            Timer = 5040,
            Cost = 9,
            CurrencyTextureId = GameEngine.Module<IInventoryModule>().Config.HardCurrencyTextureId,
            CanWatchVideo = true,
        },
        EChestPreviewButtonType.Unlock);

    /// <summary>
    /// Replaces just the timer. Cost, currency and video offer stay as ExtractVisualData gives them
    /// for tier 1.
    /// </summary>
    private static ChestPreviewPromptControllerInfo LockedPreview() => new(
        ChestPreviewVisualData.ExtractVisualData(ChestSubtype.RARE, currentTier: 1) with { Timer = 28800 },
        EChestPreviewButtonType.StartUnlock);
}
