/*
 * Plays the opening of one chest as a single task, Play, which runs from the landing through the
 * rewards to the result and ends by raising ConfirmButtonClicked. StartOpening must come before
 * OnReveal, since it fills the list of rewards, the result section and the opening sound that Play
 * uses. Input reaches the task through one shared flag: Update_Internal clears waitForInput on a
 * tap, and UntilTap sets it again and polls it once a frame. Each reward item runs its own leaving
 * task, so that it can overlap with the next one's entrance.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Chests.Opening;

/// <summary>
/// The chest lands and bursts open, its rewards rise one by one, and all of them stand together at the end. A tap, which
/// is a click anywhere, Enter or the space bar, leads from each of these to the next.
/// </summary>
public sealed class ChestOpeningPromptView : ScreenView
{
    /// <summary>Takes no tap: the second half of a double click must not skip the opening.</summary>
    private const float LandingSeconds = 1;
    private const float SkippedOpeningSeconds = 0.5f;

    /// <summary>Nor does who taps quickly through the rewards sweep the result away unseen.</summary>
    private const float ResultSeconds = 0.4f;

    /// <summary>
    /// In the order in which they are added, which is also the order in which they rise: coins,
    /// shards, orbs, then cards.
    /// </summary>
    private readonly List<ChestOpeningPromptRewardAnimateItem> animatedItems = [];
    /// <summary>
    /// Kept from StartOpening so that OpenChest can stop the same sound that it started.
    /// </summary>
    private SoundId openSound = SoundId.Invalid;
    /// <summary>
    /// True while no tap has come since UntilTap last set it. After a timed wait it therefore also
    /// tells whether a tap or the time ended it.
    /// </summary>
    private bool waitForInput = true;

    public event Action? ConfirmButtonClicked;

    public required ChestOpeningBackground Background { get; set; }

    public required Animator ChestAnimator { get; set; }

    public required Text ChestNameTxt { get; set; }

    public required TextureItem ClosedChestImage { get; set; }

    public required TextureItem BottomChestImage { get; set; }

    public required TextureItem TopChestImage { get; set; }

    /// <summary>From the first rattle to the first reward.</summary>
    public float ChestAnimationDuration { get; set; }

    [SoundName]
    public SoundId ChestLandSoundId { get; set; } = SoundId.Invalid;

    [SoundName]
    public SoundId ChestOpenSoundId { get; set; } = SoundId.Invalid;

    [SoundName]
    public SoundId EclipseOpenSoundId { get; set; } = SoundId.Invalid;

    public required SceneObject AnimationItemsContainer { get; set; }

    public required Template CoinsItemPrefab { get; set; }

    public required Template ShardsItemPrefab { get; set; }

    public required Template OrbsItemPrefab { get; set; }

    public required Template CommonCardItemPrefab { get; set; }

    public required Template RareCardItemPrefab { get; set; }

    public required Template EpicCardItemPrefab { get; set; }

    public required Template LegendaryCardItemPrefab { get; set; }

    /// <summary>The fraction of a reward's leaving after which the next one comes.</summary>
    public float StartNextItemPercentCompletion { get; set; } = 0.5f;

    /// <summary>Holds the count of the rewards that are left, and says how to go on.</summary>
    public required SceneObject ItemCount { get; set; }

    public required Text ItemCountTxt { get; set; }

    public required ChestOpeningPromptResultSection ResultSection { get; set; }

    /// <summary>Sets the stage; it begins when the prompt shows.</summary>
    /// <param name="userSoftCurrency">Both balances as they were before this chest.</param>
    public void StartOpening(ChestOpeningChestVisualData data, int userSoftCurrency, int userHardCurrency, ChestData chest)
    {
        AddCurrency(CoinsItemPrefab, data.CoinsCount, userSoftCurrency);
        AddCurrency(ShardsItemPrefab, data.ShardsCount, userHardCurrency);
        // The two balances handed in are for coins and shards, so orbs count up from 0.
        AddCurrency(OrbsItemPrefab, data.OrbsCount, balance: 0);
        foreach (var card in data.CardsByRarity)
        {
            // A rarity without a prefab gets no step of its own and is not counted in
            // ItemCountTxt, though the result section still receives the whole data.
            if (ItemPrefabOf(card.RarityVisual.Rarity) is { } prefab)
            {
                AddItem<ChestOpeningPromptCardSlot>(prefab).SetCardData(card);
            }
        }

        ResultSection.SetResultData(data, chest);
        ChestNameTxt.Term = chest.ChestName;
        ClosedChestImage.UpdateTextureIfValid(chest.OpeningClosedTextureId);
        BottomChestImage.UpdateTextureIfValid(chest.OpeningBottomTextureId);
        TopChestImage.UpdateTextureIfValid(chest.OpeningTopTextureId);
        // Only the eclipse chest has an opening sound of its own.
        openSound = data.ChestType == ChestSubtype.ECLIPSE ? EclipseOpenSoundId : ChestOpenSoundId;
    }

    public override void OnReveal() => StartTask(Play());

    /// <summary>Called by the chest's animation.</summary>
    public void OnChestLanded() => InterfaceSounds.Play(ChestLandSoundId);

    protected override void Update_Internal()
    {
        // Read in each update, also while Play sits in a fixed wait. Such a tap clears the flag
        // too, but the next UntilTap sets it again, so the tap is dropped and not saved up.
        var input = Platform.Input;
        if (input.IsPressed(PointerButton.Left) || input.IsPressed(Key.Enter) || input.IsPressed(Key.Space))
        {
            waitForInput = false;
        }
    }

    private Template? ItemPrefabOf(ERarity rarity) => rarity switch
    {
        ERarity.Common => CommonCardItemPrefab,
        ERarity.Rare => RareCardItemPrefab,
        ERarity.Epic => EpicCardItemPrefab,
        ERarity.Legendary => LegendaryCardItemPrefab,
        _ => null,
    };

    private void AddCurrency(Template prefab, int count, int balance)
    {
        // A chest without this currency must not make the player tap through an empty step.
        if (count > 0)
        {
            AddItem<ChestOpeningPromptCurrencySlot>(prefab).SetData(count, balance);
        }
    }

    private TSlot AddItem<TSlot>(Template prefab)
        where TSlot : Component
    {
        var item = prefab.Instantiate<ChestOpeningPromptRewardAnimateItem>(Platform, AnimationItemsContainer);
        animatedItems.Add(item);
        // The slot is looked up from the animator and not from the item's root, so a prefab needs
        // both components in the right places. A wrong one fails here, before the prompt shows.
        return item.Animator.Get<TSlot>() ?? throw new InvalidOperationException($"{prefab} has no {typeof(TSlot).Name} beside its animator.");
    }

    private IEnumerator Play()
    {
        ChestAnimator.Object.SetActive(true);
        yield return new WaitForSeconds(LandingSeconds);
        yield return OpenChest();

        ItemCount.SetActive(true);
        foreach (var (index, item) in animatedItems.Index())
        {
            // Counts the reward that is now on show as well: three rewards give 3, 2, 1.
            ItemCountTxt.Value = $"{animatedItems.Count - index}";
            Background.Tint(item.BackgroundHsbColor, item.AlchemyCircleColor);
            item.Show();
            yield return UntilTap();
            item.Hide();
            // Hide only starts the leaving and returns at once, so this wait alone sets the
            // overlap. With an outro of 0.6 seconds and a fraction of 0.5, the next reward rises
            // after 0.3 seconds, while this one is still on its way out.
            yield return new WaitForSeconds(item.OutroAnimationDuration * StartNextItemPercentCompletion);
            ChestAnimator.SetTrigger("Toss");
        }

        Background.Tint(ResultSection.BackgroundHsbColor, ResultSection.AlchemyCircleColor);
        ItemCount.SetActive(false);
        ChestAnimator.Object.SetActive(false);
        ResultSection.Object.SetActive(true);
        yield return new WaitForSeconds(ResultSeconds);
        yield return UntilTap();
        ConfirmButtonClicked?.Invoke();
    }

    private IEnumerator OpenChest()
    {
        InterfaceSounds.Play(openSound);
        Background.Awaken();
        ChestAnimator.SetTrigger("Rattle");
        // Ends at a tap or after the full animation, whichever comes first.
        yield return UntilTap(ChestAnimationDuration);
        // The flag is still true if the time ran out, and then nothing is left to do. After a tap,
        // the animation jumps ahead, the long sound is cut off and a short wait replaces the rest.
        if (!waitForInput)
        {
            ChestAnimator.SetTrigger("SkipIntro");
            InterfaceSounds.Stop(openSound);
            yield return new WaitForSeconds(SkippedOpeningSeconds);
        }
    }

    private IEnumerator UntilTap(double atMostSeconds = double.PositiveInfinity)
    {
        // Set before the loop so that a tap from an earlier phase cannot end this wait.
        waitForInput = true;
        // Adds up real frame time. Without a limit the sum never reaches infinity, so only a tap
        // ends the loop.
        for (var waited = 0d; waitForInput && waited < atMostSeconds; waited += Platform.Clock.RealFrameTime)
        {
            yield return null;
        }
    }
}
