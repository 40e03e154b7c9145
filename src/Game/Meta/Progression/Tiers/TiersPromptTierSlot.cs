/*
 * Draws one tier from the data it is handed: banner by tier number, trophy range, state marks, and
 * a card item for each card in either the spell or the hireling container. SetTierSlotData does
 * this in a single pass and instantiates items without removing earlier ones, so it is meant to
 * run once per slot. For a newly unlocked tier it leaves the last step to MarkAsNew, a task that
 * shows the mark and plays its sound after a delay.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Tiers;

/// <summary>One tier of the ladder with its spells and hirelings: <c>screens/tiers/Tier</c>.</summary>
public sealed class TiersPromptTierSlot : Component
{
    private const int FirstSilverTier = 4;
    private const int FirstGoldTier = 7;

    /// <summary>The ladder has come to rest by then.</summary>
    private const float NewMarkDelay = 1;

    private static readonly SoundId newMarkSound = new("SFX_Stage_Unlock");

    public required Animator HeaderBanner { get; set; }

    public required SceneObject HeaderBronzeBanner { get; set; }

    public required SceneObject HeaderSilverBanner { get; set; }

    public required SceneObject HeaderGoldBanner { get; set; }

    public required TextureItem TierIcon { get; set; }

    public required Text TierTitle { get; set; }

    public required Text TierRank { get; set; }

    public required SceneObject TierStateOn { get; set; }

    public required SceneObject TierStateOff { get; set; }

    public required SceneObject TierStateUnlocked { get; set; }

    /// <summary>Shown on the player's own tier.</summary>
    public required SceneObject CurrentMark { get; set; }

    public required SceneObject SpellsObject { get; set; }

    public required SceneObject SpellContainer { get; set; }

    public required SceneObject DividerObject { get; set; }

    public required SceneObject HirelingsObject { get; set; }

    public required SceneObject HirelingContainer { get; set; }

    public required Template CardTemplate { get; set; }

    public void SetTierSlotData(TierPromptSlotVisualData data, Action<SpellGroupId> onCardClick)
    {
        // The three ranges meet without overlap, so exactly one banner is on: up to 3 bronze, 4 to
        // 6 silver, 7 and above gold.
        HeaderBronzeBanner.SetActive(data.Tier.RawId < FirstSilverTier);
        HeaderSilverBanner.SetActive(data.Tier.RawId is >= FirstSilverTier and < FirstGoldTier);
        HeaderGoldBanner.SetActive(data.Tier.RawId >= FirstGoldTier);
        HeaderBanner.Play(data.TierState == ETierSlotState.Locked ? "ANIM_Banner-Underground-Inactive" : "ANIM_Banner-Underground-Active");
        TierIcon.UpdateTextureIfValid(data.Tier.LowResIconId);
        TierTitle.Term = data.Tier.TitleLocId;
        // A maximum below 1 means that the tier has no upper limit: 500 and 0 give "500 +", while
        // 500 and 999 give "500 - 999".
        TierRank.Write(data.MaxTrophies < 1 ? (FormattableString)$"{data.MinTrophies:n0} +" : $"{data.MinTrophies:n0} - {data.MaxTrophies:n0}");

        // NewlyUnlocked matches neither of these two, so such a slot shows no state mark until
        // MarkAsNew has waited; its cards get their glow at once.
        TierStateOn.SetActive(data.TierState == ETierSlotState.Unlocked);
        TierStateOff.SetActive(data.TierState == ETierSlotState.Locked);
        if (data.TierState == ETierSlotState.NewlyUnlocked)
        {
            StartTask(MarkAsNew());
        }

        foreach (var card in data.CardVisualDatas)
        {
            var item = CardTemplate.Instantiate<TiersPromptCardItem>(Platform, card.IsHireling ? HirelingContainer : SpellContainer);
            item.SetCardSlotData(card, data.TierState);
            // Each pass of the loop has its own card variable, so every handler reports the card
            // of its own item.
            item.Clicked += () => onCardClick(card.CardId);
        }

        SpellsObject.SetActive(data.CardVisualDatas.Any(static card => !card.IsHireling));
        HirelingsObject.SetActive(data.CardVisualDatas.Any(static card => card.IsHireling));
        // Reads back what the two lines above have set, so it must follow them; the divider is
        // needed only between two groups that are both there.
        DividerObject.SetActive(SpellsObject.IsActiveSelf && HirelingsObject.IsActiveSelf);
    }

    private IEnumerator MarkAsNew()
    {
        yield return new WaitForSeconds(NewMarkDelay);
        TierStateUnlocked.SetActive(true);
        InterfaceSounds.Play(newMarkSound);
    }
}
