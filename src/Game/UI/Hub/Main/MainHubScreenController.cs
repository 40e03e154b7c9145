/*
 * Runs the hub screen: it builds the chest and loadout helpers, subscribes to account events,
 * draws the tier and starts battles. Initialize_Internal prepares all this and may wait briefly
 * for shop offers. On reveal, tier news comes before offers; once revealed, training lessons may
 * start. Update_Internal drives the helpers and the double coin timer each frame. A battle press
 * passes MayBattle, then either opens the campaign map or runs PrepareGoToGame, which waits out
 * lessons, saves the presets and leaves for the match.
 */
using System.Collections;
using System.Collections.Immutable;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match;
using Fennow.Game.Match.Flow;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Progression.Events;
using Fennow.Game.Meta.Progression.Tiers;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Hub.Main.Chests;
using Fennow.Game.UI.Hub.Main.Loadout;

namespace Fennow.Game.UI.Hub.Main;

/// <summary>
/// Where the player lives between matches. It shows the tier and leads into battle; <see cref="MainHubChests"/> and
/// <see cref="MainHubLoadout"/> see to the rest. Buttons take no click during a transition, so no handler asks for that.
/// </summary>
public sealed class MainHubScreenController : ScreenController<MainHubScreenView>
{
    private const string PlayGameKey = "PlayGame";
    private const double PatienceForOffers = 0.5;

    internal static readonly ImmutableArray<EScreen> HubAndBar = [EScreen.MainHubScreen, EScreen.NavigationAuxiliary];

    /// <summary>
    /// Loaded softly in the background of the hub's own initialization.
    /// </summary>
    private static readonly ImmutableArray<EScreen> tabs = [EScreen.ClanScreen, EScreen.QuestsScreen, EScreen.DeckBuildingHeroScreen, EScreen.ShopScreen];

    private readonly IAccountModule accountModule = GameEngine.Module<IAccountModule>();
    private readonly IAnalyticsModule analyticsModule = GameEngine.Module<IAnalyticsModule>();
    private readonly IEventModule eventModule = GameEngine.Module<IEventModule>();
    private readonly IBattleGuide guide = GameEngine.Module<IBattleGuide>();

    private MainHubChests? chests;
    private MainHubLoadout? loadout;

    /// <summary>As the hub opened.</summary>
    private bool isDoubleCoin;

    /// <summary>A lesson may begin with any stay in the hub, and an offer would lie over what it points at.</summary>
    private bool MayOffer => guide.CurrentMainStep == ETutorialMainStep.TutorialCompleted;

    /// <summary>
    /// False as well before Initialize_Internal has created the chests, since the pattern does not
    /// match null.
    /// </summary>
    private bool MayBattle => chests is { IsOpenningChest: false } && !GamePlayEngine.IsEnabled;

    /// <summary>What opens by itself comes now, or when the offer before it closes: else it would take a press that was meant for a button.</summary>
    public override void OnReveal()
    {
        if (!guide.IsTutorialInProgress())
        {
            // This call must come before the offers are considered, as it may itself start a
            // lesson; it then returns a prompt, and no offer is shown in the same reveal.
            if (TakeNewsOfTier() is { } news)
            {
                UIModule.ShowView(news, EViewLayer.Prompt);
            }
            else if (MayOffer)
            {
                GameEngine.Module<IShopModule>().DisplayOffers();
            }
        }
    }

    public override void OnRevealed()
    {
        var chestModule = GameEngine.Module<IChestModule>();
        // In training with every chest slot taken, the player is led to the chests. Only slot 0
        // decides which lesson: a locked chest must first be unlocked, any other state goes
        // straight to opening.
        if (guide.GetBattleType() == EBattleType.Training && !chestModule.HasFreeChestSlot())
        {
            guide.StartContextualTutorial(
                chestModule.GetChestState(0) == EChestState.Locked ? EContextualTutorial.UnlockAndOpenChest : EContextualTutorial.OpenChest);
        }
        else if (guide.CurrentMainStep == ETutorialMainStep.Training_End)
        {
            guide.StartContextualTutorial(EContextualTutorial.TrainingConclusion);
        }
    }

    protected override IEnumerator Initialize_Internal()
    {
        Platform.Input.AllowsSeveralTouches = false;
        analyticsModule.TrackEvent(new AnalyticPageViewEvent("PV_Hub"));

        // Both helpers must exist before InitAccountData below, which skips a missing one without
        // an error and would leave its part of the hub undrawn.
        chests = new MainHubChests(this, Screen);
        loadout = new MainHubLoadout(this, Screen);
        Subscribe(OnTierUpdate, AccountModule.updateTier);
        Subscribe(InitAccountData, AccountModule.updateAccount);
        // The handler ignores which view is revealing, so any reveal folds the preview away.
        Subscribe(CloseDeckPreview, UIModule.OnViewReveal);
        InitAccountData();

        Screen.TiersButtonClicked += () => UIModule.ShowOverHub(EScreen.TiersPrompt);
        Screen.LeaderBoardsButtonClicked += () => UIModule.ShowView(EScreen.LeaderboardPrompt, EViewLayer.Prompt);
        Screen.NewsFeedButtonClicked += () => UIModule.ShowView(EScreen.NewsFeedPrompt, EViewLayer.Prompt);
        Screen.PVPBattleButtonClicked += ScreenOnPVPBattleButtonClicked;
        Screen.CampaignBattleButtonClicked += ScreenOnCampaignBattleButtonClicked;
        foreach (var tab in tabs)
        {
            UIModule.SoftLoad(tab);
        }

        // Only the guide's part of the decision. ShowSection also drops the training look once
        // TrainingStep reaches its own limit of 3, so both conditions must hold.
        var isTraining = !guide.SkipTraining && guide.CurrentMainStep < ETutorialMainStep.Training_End;
        // Read once and kept, so the section and the timer stay in their double coin form even if
        // the event ends while the hub is open; the timer then shows 0.
        isDoubleCoin = eventModule.IsInMainEvent(EventModule.DoubleCoinKey);
        Screen.BattleSection.ShowSection(isTraining, isDoubleCoin, guide.TrainingStep);

        if (MayOffer)
        {
            yield return FetchOffers();
        }
    }

    protected override void Update_Internal()
    {
        chests?.Update();
        loadout?.Update(Screen.IsDrawn);
        if (isDoubleCoin)
        {
            // The remaining time is divided by 1000 before it is shown: 90000 appears as 90
            // seconds.
            UpdateDoubleCoinTimer();
        }
    }

    /// <returns>The prompt that tells them, if there are any.</returns>
    private EScreen? TakeNewsOfTier()
    {
        // Each flag is cleared as it is taken, so its prompt comes once. If both are set, the
        // unlock goes first and the demotion waits for a later reveal.
        if (accountModule.ShowTierUnlockPrompt)
        {
            accountModule.ShowTierUnlockPrompt = false;
            return EScreen.TierUnlockedPrompt;
        }

        if (accountModule.ShowTierDemotePrompt)
        {
            accountModule.ShowTierDemotePrompt = false;
            return EScreen.DemoteTiersPrompt;
        }

        if (guide.CurrentMainStep == ETutorialMainStep.TutorialCompleted
            && accountModule is { CurrentTier: TierUnlockedPromptController.FirstTier, UserTrophies: > 0 })
        {
            // Its lesson sees to it that nobody is welcomed twice.
            guide.StartContextualTutorial(EContextualTutorial.Tier);
        }

        // OnReveal calls this only when no lesson is running, so one running now was started just
        // above. If the guide started none, the result is null and offers may follow.
        return guide.IsTutorialInProgress() ? EScreen.TierUnlockedPrompt : null;
    }

    /// <summary>While the hub is still covered. What a slow host tells later waits until the hub comes back.</summary>
    private IEnumerator FetchOffers()
    {
        var shop = GameEngine.Module<IShopModule>();
        // Both requests are made before the wait, so they share one period of patience instead of
        // adding up.
        FrameTask[] answers = [shop.GetWeekLongOffer(), shop.GetOffers()];
        // Checks once a frame until both answers are over or the time is up: begun at 10.0, it
        // gives up at 10.5. The answers are not read here; OnReveal asks the shop to display what
        // it has.
        for (var end = Platform.Clock.RealTime + PatienceForOffers; !Array.TrueForAll(answers, static answer => answer.IsOver) && Platform.Clock.RealTime < end;)
        {
            yield return null;
        }
    }

    private void InitAccountData()
    {
        OnTierUpdate();
        chests?.Show();
        loadout?.Show();
    }

    private void OnTierUpdate()
    {
        var (tier, trophies) = (accountModule.CurrentTier, accountModule.UserTrophies);
        var entry = GameEngine.Module<IDatabasesModule>().Tier[tier];
        var tiers = GameEngine.Module<IGameBalancingModule>().AllTiers();
        // Maxed means the last tier, with the row count taken as its number, and trophies exactly
        // at that row's maximum. With 10 rows and a maximum of 5000 in the tenth, tier 10 with
        // 5000 is maxed, tier 10 with 4999 or any tier 9 is not.
        var isMaxedTier = tier >= tiers.Count && tiers.Any(row => row.tier == tier && row.maxTrophy == trophies);
        Screen.SetTiersData(trophies, entry.TitleLocId, entry.LowResIconId, isMaxedTier);
    }

    /// <summary>Between two events the module already counts down to the end of the next one.</summary>
    private void UpdateDoubleCoinTimer() => Screen.SetDoubleCoinTimer(
        eventModule.IsInMainEvent(EventModule.DoubleCoinKey) ? eventModule.GetEventRemainingTimeInSecond(EventModule.DoubleCoinKey) / 1000 : 0);

    private void CloseDeckPreview(EScreen revealing) => Screen.CloseDeckPreview();

    private void ScreenOnPVPBattleButtonClicked()
    {
        if (MayBattle)
        {
            // Set before the task starts, because its first step asks the guide for the battle
            // type.
            guide.StageMode = EBattleType.Default;
            StartTask(PrepareGoToGame());
        }
    }

    private void ScreenOnCampaignBattleButtonClicked()
    {
        if (MayBattle)
        {
            guide.StageMode = EBattleType.Campaign;
            UIModule.ShowView(EScreen.CampaignMapViewScreen, EViewLayer.Main);
        }
    }

    private IEnumerator PrepareGoToGame()
    {
        if (guide is { HasChosenName: false } && guide.GetBattleType() == EBattleType.Default)
        {
            guide.StartContextualTutorial(EContextualTutorial.ChooseName);
        }

        // No battle begins during a lesson: that one, or the one whose arrow has led to this button.
        while (guide.IsTutorialInProgress())
        {
            yield return null;
        }

        // Taken only after the lessons are over, so the hold does not last while the player
        // answers one, and released when the save ends, before the transition begins.
        using (GameEngine.Module<IProcessingModule>().Hold(PlayGameKey))
        {
            yield return GameEngine.Module<IPresetModule>().SaveForMatch();
        }

        if (guide.CurrentMainStep == ETutorialMainStep.TutorialCompleted)
        {
            analyticsModule.TrackEvent(new AnalyticTutorialEvent(AnalyticTutorialEvent.ETutorialStepAnalytic.TapBattleButtonv2));
        }

        GameEngine.Module<IAppTransitionModule>().GoToGame();
    }
}
