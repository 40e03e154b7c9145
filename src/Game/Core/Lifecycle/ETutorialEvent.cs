/*
 * Names the happenings that are passed to IGuide.NotifyTutorialEvent, whose routine ends only when
 * every listener has dealt with the one reported.
 */
namespace Fennow.Game.Core.Lifecycle;

/// <summary>What a step of the tutorial can wait for.</summary>
public enum ETutorialEvent
{
    MainMenu = 1,
    GameLoaded = 2,
    VideoCompleted = 3,
    PlayerBeginTurn = 4,
    CollectablePickedUp = 5,
    ChestContentDisplayed = 6,
    ChestClosed = 7,
    RankUp = 8,
    ChestUnlocked = 9,
    BattleCompleted = 10,
    GuardZoneEntered = 11,
    BattleWon = 12,
    CampaignMapLoaded = 13,
    ViewChanged = 14,
    ClanJoined = 15,
    CampaignStoryClosed = 16,
}
