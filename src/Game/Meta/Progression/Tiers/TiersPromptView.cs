/*
 * Holds a slot and a badge for each tier added, and scrolls the ladder to a tier on request.
 * AddTierSlot files the slot under its tier number, and that number is what badges, the current
 * tier icon and SetCurrentTier use to reach it through CenterOnItem. Slots therefore have to be
 * added before SetCurrentTier is called.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Tiers;

/// <summary>The ladder, with the player's own place above it and a row of badges below that lead to their tiers.</summary>
public sealed class TiersPromptView : ScreenView
{
    private readonly Dictionary<int, TiersPromptTierSlot> tierSlots = [];
    private int currentTier;

    public event Action<SpellGroupId>? CardClicked;

    public required TextureItem CurrentTierIcon { get; set; }

    public required Text CurrentTierRankTxt { get; set; }

    public required ScrollViewControl ScrollControl { get; set; }

    public required SceneObject TierSlotContainer { get; set; }

    public required SceneObject BadgeContainer { get; set; }

    public required Template SlotTemplate { get; set; }

    public required Template BadgeTemplate { get; set; }

    /// <summary>By the number of their tier.</summary>
    public IReadOnlyDictionary<int, TiersPromptTierSlot> TierSlots => tierSlots;

    /// <summary>Below those that are there.</summary>
    public void AddTierSlot(TierPromptSlotVisualData data)
    {
        var slot = tierSlots[data.Tier.RawId] = SlotTemplate.Instantiate<TiersPromptTierSlot>(Platform, TierSlotContainer);
        // The event is looked up at the time of the press, so a listener that subscribes after the
        // slots were built is still reached.
        slot.SetTierSlotData(data, cardId => CardClicked?.Invoke(cardId));

        var badge = BadgeTemplate.Instantiate<TiersPromptBadgeButton>(Platform, BadgeContainer);
        badge.SetBadge(data.Tier.LowResIconId, isLocked: data.TierState == ETierSlotState.Locked);
        badge.Clicked += () => CenterOnItem(data.Tier.RawId);
    }

    /// <summary>Also scrolls to it.</summary>
    public void SetCurrentTier(int tier, TextureId tierTextureId, int trophies)
    {
        currentTier = tier;
        CurrentTierIcon.UpdateTextureIfValid(tierTextureId);
        CurrentTierRankTxt.Write($"{trophies:n0}");
        // A tier without a slot is passed over here and in CenterOnItem, while the icon and the
        // trophies above still change.
        tierSlots.GetValueOrDefault(tier)?.CurrentMark.SetActive(true);
        CenterOnItem(tier);
    }

    public void OnCurrentTierClick() => CenterOnItem(currentTier);

    private void CenterOnItem(int tier)
    {
        if (tierSlots.TryGetValue(tier, out var slot))
        {
            // Ends a scroll that may still be under way, so that it does not pull against the new
            // one when badges are pressed in quick succession.
            ScrollControl.CancelCoroutine();
            ScrollControl.CenterOnItem((RectTransform)slot.Transform, useLerp: true);
        }
    }
}
