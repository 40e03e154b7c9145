/*
 * Gathers what the chest preview shows, so that the view need not ask any module about the chest.
 * ExtractVisualData joins the chest's own definition, with its name and textures, to the amounts
 * that the balancing gives for its subtype and tier. The properties that can be set afterwards are
 * the ones it leaves at their defaults, and the caller fills them in before the data reaches the
 * view.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Chests.Preview;

/// <summary>What a chest can hold and what it takes to open it, ready to be shown.</summary>
public sealed record ChestPreviewVisualData
{
    public ChestSubtype Rarity { get; init; }

    /// <summary>A term.</summary>
    public required string ChestTitle { get; init; }

    public required TierEntry Tier { get; init; }

    public int MinGold { get; init; }

    public int MaxGold { get; init; }

    public int MinShards { get; init; }

    public int MaxShards { get; init; }

    public int MinOrbs { get; init; }

    public int MaxOrbs { get; init; }

    public int TotalCardsCount { get; init; }

    /// <summary>So many of them are certain.</summary>
    public int EpicCardsCount { get; init; }

    /// <inheritdoc cref="EpicCardsCount"/>
    public int RareCardsCount { get; init; }

    public TextureId ChestTextureId { get; init; } = TextureId.Invalid;

    public TextureId PopupTextureId { get; init; } = TextureId.Invalid;

    public TextureId PopupAdditionalTextureId { get; init; } = TextureId.Invalid;

    /// <summary>The seconds that unlocking takes, or still takes.</summary>
    public float Timer { get; set; }

    /// <summary>
    /// The view treats 0 as free: it hides the currency image and offers no video.
    /// </summary>
    public int Cost { get; set; }

    /// <summary>
    /// Colours the price only; the view does not disable a button because of it.
    /// </summary>
    public bool IsAffordable { get; set; } = true;

    public TextureId CurrencyTextureId { get; set; } = TextureId.Invalid;

    /// <summary>
    /// Not enough by itself, since the view offers the video only when Cost is above 0 as well.
    /// </summary>
    public bool CanWatchVideo { get; set; }

    /// <summary>All but time, price and video, which the caller knows.</summary>
    public static ChestPreviewVisualData ExtractVisualData(ChestSubtype rarity, int currentTier)
    {
        var chest = GameEngine.Module<IChestModule>().ChestsData[rarity];
        // A missing entry throws here, because a preview full of zeros would tell the player
        // something false about the chest.
        var stats = GameEngine.Module<IGameBalancingModule>().GetChestStatsByTier(rarity, currentTier)
            ?? throw new InvalidOperationException($"The services do not say what a {rarity} chest of tier {currentTier} holds.");
        // Timer and Cost stay 0, IsAffordable true and CanWatchVideo false until the caller sets
        // them. The rare and epic counts are taken from the minimum, which is why they can be
        // shown as certain.
        return new ChestPreviewVisualData
        {
            Rarity = rarity,
            ChestTitle = chest.ChestName,
            Tier = GameEngine.Module<IDatabasesModule>().Tier[currentTier],
            MinGold = stats.minSoftCurrency,
            MaxGold = stats.maxSoftCurrency,
            MinShards = stats.minHardCurrency,
            MaxShards = stats.maxHardCurrency,
            MinOrbs = stats.minOrbs,
            MaxOrbs = stats.maxOrbs,
            TotalCardsCount = stats.totalCards,
            EpicCardsCount = stats.minEpicCards,
            RareCardsCount = stats.minRareCards,
            ChestTextureId = chest.MainTexture,
            PopupTextureId = chest.PopupTexture,
            PopupAdditionalTextureId = chest.PopupAdditionalTexture,
        };
    }
}
