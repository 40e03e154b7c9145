using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Flow;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Game.UI.Match.MatchUp;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Result;

/// <summary>Shows who has won at once, and what the match has brought, row by row, as soon as that is known.</summary>
public sealed class ResultScreenView : VersusScreenView
{
    private const float SecondsBeforeCounting = 2;

    /// <summary>How pale the loser is.</summary>
    private const float Greyness = 0.6f;

    /// <summary>The winner cheers, and catches breath before the next time.</summary>
    private static readonly WaitForSeconds cheering = new(3.9f), resting = new(6);

    private bool? showVictory;
    private ResultScreenRewardVisualData? rewards;

    public event Action? DoneButtonClicked;

    public event Action? TapjoyClicked;

    public event Action? UpgradeClicked;

    public required Animator StatsAnimator { get; set; }

    /// <summary>The player's hero stands in it, and the opponent's in the next.</summary>
    public required SceneObject Left { get; set; }

    public required SceneObject Right { get; set; }

    /// <summary>By day the sun sets behind the winner, so a defeat has its night from the first frame.</summary>
    public required SceneObject Night { get; set; }

    public required SceneObject GoldReward { get; set; }

    public required SceneObject TierReward { get; set; }

    public required SceneObject ChestReward { get; set; }

    public required SceneObject NoMoreChestSlotsObj { get; set; }

    /// <summary>Offers a video for more gold.</summary>
    public required Button TapjoyButton { get; set; }

    /// <summary>Leads from a defeat to the cards that can be upgraded.</summary>
    public required Button UpgradeButton { get; set; }

    /// <summary>How the match was won or lost.</summary>
    public required Text ReasonTxt { get; set; }

    public required Text SunGemTxt { get; set; }

    public required Text MoonGemTxt { get; set; }

    public required Text ChestRewardTxt { get; set; }

    public required Text TierGainTxt { get; set; }

    public required Text TierLossTxt { get; set; }

    public required TextureItem ChestRewardImage { get; set; }

    public required TextureItem TierIcon { get; set; }

    public required ValueTransfertAnimation GoldAnimation { get; set; }

    public required ValueTransfertAnimation DoubleCoinAnimation { get; set; }

    public required ValueTransfertAnimation TierPositiveAnimation { get; set; }

    public required ValueTransfertAnimation TierNegativeAnimation { get; set; }

    public required ValueTransfertAnimation SunGemAnimation { get; set; }

    public required ValueTransfertAnimation MoonGemAnimation { get; set; }

    /// <summary>The seconds that the heroes have to themselves.</summary>
    public float IntroAnimationDuration { get; set; }

    public float LowerMusicVolume { get; set; }

    public float LowerMusicFadeDuration { get; set; }

    [SoundName]
    public SoundId VictorySfx { get; set; } = SoundId.Invalid;

    [SoundName]
    public SoundId DefeatSfx { get; set; } = SoundId.Invalid;

    /// <summary>The one of the two gold rows that is shown.</summary>
    public ValueTransfertAnimation Gold => rewards is { DoubleCoinActive: true } ? DoubleCoinAnimation : GoldAnimation;

    public void StartResultAnimation(bool isVictory)
    {
        showVictory = isVictory;
        Night.SetActive(!isVictory);

        // The smaller figure stands in front, where no weapon of the winner's hides it.
        (isVictory ? Right : Left).SiblingIndex = 1;
        var loser = isVictory ? OpponentFigure : PlayerFigure;
        loser.Fade(Greyness);
        loser.Play("beaten");
        StartTask(Cheer(isVictory ? PlayerFigure : OpponentFigure));
        InterfaceSounds.Play(isVictory ? VictorySfx : DefeatSfx);
    }

    public void UpdateTierIcon(TextureId textureId) => TierIcon.UpdateTextureIfValid(textureId);

    /// <summary>Lists what the match has brought, and not what it has not.</summary>
    public void UpdateRewards(ResultScreenRewardVisualData data)
    {
        rewards = data;
        var isCampaign = GamePlayEngine.Battle.Type == EBattleType.Campaign;
        ShowGems(SunGemAnimation, data.SunGems, data.HasLostSunGems);
        ShowGems(MoonGemAnimation, data.MoonGems, data.HasLostMoonGems);
        SunGemTxt.Term = data.HasLostSunGems ? "Screens/Result/txtSunGemsFull" : "Screens/Result/txtSunGems";
        MoonGemTxt.Term = data.HasLostMoonGems ? "Screens/Result/txtMoonGemsFull" : "Screens/Result/txtMoonGems";

        GoldReward.SetActive(data.GoldDelta > 0);
        GoldAnimation.Object.SetActive(!data.DoubleCoinActive);
        DoubleCoinAnimation.Object.SetActive(data.DoubleCoinActive);
        Gold.Init(0, data.GoldDelta);

        TierReward.SetActive(!isCampaign && (data.Tier > 0 || data.TierDelta != 0));
        TierPositiveAnimation.Object.SetActive(data.TierDelta >= 0);
        TierNegativeAnimation.Object.SetActive(data.TierDelta < 0);
        (data.TierDelta < 0 ? TierNegativeAnimation : TierPositiveAnimation).Init(data.Tier - data.TierDelta, data.TierDelta);
        TierGainTxt.Value = TierLossTxt.Value = $"{data.TierDelta:+0;-0;#}";

        // A replayed stage brings a sum of its own, and not twice the gold won.
        TapjoyButton.Label?.Compose(texts => texts.Get(isCampaign ? "Screens/Result/btnVideoReplay" : "Screens/Result/btnVideo", ("gold", data.VideoGold)));
        TapjoyButton.Object.SetActive(data.VideoGold > 0);

        UpgradeButton.Label?.SetTerm(data.UpgradeCount == 1 ? "Screens/Result/btnUpgradeOne" : "Screens/Result/btnUpgrade", ("number", data.UpgradeCount));
        UpgradeButton.Object.SetActive(data.UpgradeCount > 0);

        NoMoreChestSlotsObj.SetActive(data.DisplayNoMoreChestSlots);
        ChestReward.SetActive(data.Chest is not null);
        if (data.Chest is { } chest)
        {
            ChestRewardTxt.Term = chest.ChestName;
            ChestRewardImage.UpdateTextureIfValid(chest.MainTexture);
        }
    }

    public void OnTapjoyRewarded(int reward)
    {
        GoldReward.SetActive(true);
        Gold.Init(rewards?.GoldDelta ?? 0, reward);
        Gold.Animate();
    }

    public void OnUpgradeButtonClick() => UpgradeClicked?.Invoke();

    public void OnDoneButtonClick() => DoneButtonClicked?.Invoke();

    public void OnTapjoyButtonClick() => TapjoyClicked?.Invoke();

    public override void OnReveal()
    {
        if (showVictory is { } isVictory)
        {
            StartTask(PlayResult(isVictory));
        }

        base.OnReveal();
    }

    // Who leaves early does not take the fanfare into the hub.
    protected override void OnDestroy_Internal() => InterfaceSounds.Stop(showVictory == true ? VictorySfx : DefeatSfx);

    private static void ShowGems(ValueTransfertAnimation row, int gems, bool areFull)
    {
        row.Object.SetActive((gems > 0 || areFull) && !GameEngine.Module<IGuide>().IsTutorialInProgress());
        row.ValueLabel.Object.Parent?.SetActive(gems > 0);
        row.Init(0, gems);
    }

    private static IEnumerator Cheer(LiveHero winner)
    {
        while (true)
        {
            winner.Play("win");
            yield return cheering;
            winner.Play(FigureStateMachine.Idle);
            yield return resting;
        }
    }

    private IEnumerator PlayResult(bool isVictory)
    {
        VersusAnimator.SetTrigger(isVictory ? "Victory" : "Defeat");
        yield return new WaitForSeconds(IntroAnimationDuration, IsRealTime: true);
        if (rewards is null)
        {
            StatsAnimator.SetTrigger("Waiting");
        }

        while (rewards is null)
        {
            yield return null;
        }

        StatsAnimator.SetTrigger("Rows");
        yield return new WaitForSeconds(SecondsBeforeCounting, IsRealTime: true);
        foreach (var counter in new[] { Gold, TierPositiveAnimation, TierNegativeAnimation, SunGemAnimation, MoonGemAnimation })
        {
            counter.Animate();
        }
    }
}
