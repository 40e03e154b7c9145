/*
 * Shows a calendar reward as a card. A reward that names a known card gets that card's picture and
 * tier; otherwise the card back appears in the frame of the rarity that the reward type stands
 * for. SetDisplay sets everything anew on each call, so one display can be used for one reward
 * after another.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>A card of the calendar with its tier. One that the services draw only at the claim shows its back, in its rarity.</summary>
public sealed class DailyRewardCardDisplay : Component
{
    public required CardWidget Card { get; set; }

    public required Text TierTxt { get; set; }

    [SpriteName]
    public TextureId CardBack { get; set; } = TextureId.Invalid;

    /// <summary>Hides itself for a reward that is no card.</summary>
    public void SetDisplay(RewardDto reward)
    {
        var type = reward.DailyRewardType;
        // Relies on the four rarity types standing next to each other in the enum, from common to
        // legendary.
        var isDrawn = type is >= EDailyRewardType.COMMON_CARD and <= EDailyRewardType.LEGENDARY_CARD;
        Object.SetActive(isDrawn || type == EDailyRewardType.CARD);

        var card = GameEngine.Module<ICardModule>().Cards.GetValueOrDefault(BackendNumbers.Card(reward.cardId));
        TierTxt.Object.SetActive(card is not null);
        if (card is null)
        {
            // The distance from COMMON_CARD is taken as the rarity: COMMON_CARD itself gives 0 and
            // the type after it 1. Both enums must therefore keep the same order, and ERarity must
            // start with common at 0.
            var rarity = isDrawn ? (ERarity)(type - EDailyRewardType.COMMON_CARD) : ERarity.Undetermined;
            var frame = GameEngine.Module<IUIModule>().VisualConfig.GetRarityEntry(rarity);
            Card.Show(new CardVisualData(CardBack, Level: 0, HasReachMaxLevel: false, IsLevelingUp: false, frame, ClockCycleVisual: null)
            {
                IsStack = reward.quantity > 1,
            });
            return;
        }

        // The level and the level-up mark belong to the player's own copy, not to the reward, so
        // they are cleared from the card's usual look.
        Card.Show(CardVisualData.Of(card) with { Level = 0, IsLevelingUp = false, IsStack = reward.quantity > 1 });
        GameEngine.Module<IDatabasesModule>().Tier[card.Tier].ShowIn(TierTxt);
    }
}
