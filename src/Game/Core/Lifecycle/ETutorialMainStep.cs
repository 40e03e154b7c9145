namespace Fennow.Game.Core.Lifecycle;

/// <summary>How far a player has come in the tutorial. The services store the number.</summary>
public enum ETutorialMainStep
{
    FirstTime = -1,
    Introduction = 0,
    FirstGame = 1,
    UnlockChest = 2,
    OpenChest = 3,
    UpgradeCard = 4,
    Conclusion_ScriptedTutorial = 5,
    Training_Battle_1 = 6,
    Training_Battle_2 = 7,
    Training_Battle_3 = 8,
    Training_End = 9,
    TutorialCompletedOld = 10,
    ChooseName = 11,
    DedUzozirAward = 12,
    StartCampaign = 13,
    ContinueCampaign = 14,
    Clans = 15,
    TutorialCompleted = 20,
}
