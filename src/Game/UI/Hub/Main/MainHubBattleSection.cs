using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Hub.Main;

/// <summary>The way into a match: the battle button, and beside it the campaign or the player's progress in the training.</summary>
public sealed class MainHubBattleSection : Component
{
    private const int TrainingBattles = 3;

    private static readonly PerGame<bool> isNewlyActivate = new(() => false);

    private Animator? activeAnimator;

    /// <summary>Set after a victory, so that the hub celebrates the newest training mark once.</summary>
    public static bool IsNewlyActivate
    {
        get => isNewlyActivate.Value;
        set => isNewlyActivate.Value = value;
    }

    /// <summary>The campaign, beside the battle button.</summary>
    public required SceneObject NormalSection { get; set; }

    /// <summary>What has been won, in the place of the campaign.</summary>
    public required SceneObject TrainingSection { get; set; }

    public required SceneObject BattleModeNormal { get; set; }

    public required SceneObject BattleModeDoubleCoin { get; set; }

    public required SceneObject BattleModeTraining { get; set; }

    public required Animator BattleModeAnimator { get; set; }

    public required Animator DoubleCoinAnimator { get; set; }

    public required Animator TrainingAnimator { get; set; }

    /// <summary>A mark for each training battle, shown once that is won.</summary>
    public List<Animator> NumberAnimators { get; } = [];

    public required Text TxtObjective { get; set; }

    public void ShowSection(bool isTraining, bool isDoubleCoin, int qteTrainingGamePlayed)
    {
        isTraining &= qteTrainingGamePlayed < TrainingBattles;
        NormalSection.SetActive(!isTraining);
        TrainingSection.SetActive(isTraining);
        BattleModeNormal.SetActive(!isTraining && !isDoubleCoin);
        BattleModeDoubleCoin.SetActive(!isTraining && isDoubleCoin);
        BattleModeTraining.SetActive(isTraining);
        activeAnimator = isTraining ? TrainingAnimator : isDoubleCoin ? DoubleCoinAnimator : BattleModeAnimator;
        if (isTraining)
        {
            ShowTraining(qteTrainingGamePlayed);
        }

        IsNewlyActivate = false;
    }

    public void PlayBattleAnim() => activeAnimator?.Play("BTN_Battle_IntroSlash");

    private void ShowTraining(int battlesWon)
    {
        TxtObjective.Compose(texts => string.Format(texts["Screens/BattleHub/TrainginBattleCount"], battlesWon, TrainingBattles));
        foreach (var mark in NumberAnimators.Take(battlesWon))
        {
            mark.Object.SetActive(true);
        }

        if (IsNewlyActivate && battlesWon > 0)
        {
            NumberAnimators[battlesWon - 1].Play("CollectedLate");
        }
    }
}
