/*
 * Sums up a chest's loot: its picture and name, the three amounts, and one small slot for each
 * kind of card. SetResultData fills everything in one go from the loot and the chest's configured
 * look.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;

namespace Fennow.Game.Meta.Progression.Chests.Opening;

/// <summary>All that a chest gave, at one glance.</summary>
public sealed class ChestOpeningPromptResultSection : Component
{
    public required TextureItem ChestImage { get; set; }

    public required Text TitleTxt { get; set; }

    public required ChestAmount CoinsCurency { get; set; }

    public required ChestAmount ShardsCurency { get; set; }

    public required ChestAmount OrbsCurency { get; set; }

    public required SceneObject CardsContainer { get; set; }

    public required Template CardPrefab { get; set; }

    public Color AlchemyCircleColor { get; set; } = Color.White;

    /// <summary>Hue, saturation and brightness.</summary>
    public Vector3 BackgroundHsbColor { get; set; } = new(0, 1, 1);

    /// <summary>
    /// Card slots are added without removing earlier ones, so a second call on the same instance
    /// would append its cards to the first.
    /// </summary>
    public void SetResultData(ChestOpeningChestVisualData data, ChestData chest)
    {
        ChestImage.UpdateTextureIfValid(chest.MainTexture);
        TitleTxt.Term = chest.ChestName;
        CoinsCurency.ShowGain(data.CoinsCount);
        ShardsCurency.ShowGain(data.ShardsCount);
        OrbsCurency.ShowGain(data.OrbsCount);
        CardsContainer.SetActive(data.CardsVisualDatas.Count > 0);
        // Cards of equal rarity keep the order of the loot, since OrderBy is stable; the index
        // follows the sorted order and only serves the object's name.
        foreach (var (index, card) in data.CardsByRarity.Index())
        {
            var slot = CardPrefab.Instantiate<ChestOpeningPromptCardSlot>(Platform, CardsContainer);
            slot.Object.Name = $"ChestOpeningResultCardSlot{index}";
            slot.SetCardData(card);
        }
    }
}
