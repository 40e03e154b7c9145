namespace Fennow.Server.Rooms.Plugins;

public sealed class MatchSettings
{
    /// <summary>In milliseconds.</summary>
    public int turnTime;

    public int clockStepPerTurn;

    /// <summary>A match begins at one of these steps, by chance.</summary>
    public int[] clockStartPositions = [];
    public int tutorialClockStart;

    public int manaAtStartFirstPlayer;
    public int manaAtStartSecondPlayer;
    public int manaGainOnFirstTurn;

    /// <summary>At each own turn after the first.</summary>
    public int manaPerOwnTurn;

    public int handSize;

    /// <summary>In steps. A way straight to a tile may lead round obstacles and guards, and so be longer than the unit's range.</summary>
    public int longestWay;

    /// <summary>A hero wins who stands on the enemy's portal at the end of so many turns in a row.</summary>
    public int portalRushEndOfTurnChecks;
    public int maxHeroLevel;

    /// <summary>For so long one player waits for the other at each step of the set-up, which games answer by themselves.</summary>
    public int setUpLimitSec;

    /// <summary>For so long the first turn waits for the players, except in tutorial and training.</summary>
    public int readyLimitSec;

    /// <summary>From the end of the set-up on. A win that a game claims sooner ends the match only then, so that nobody wins faster than anybody can play.</summary>
    public int shortestSec;

    /// <summary>For so long after a turn its player's reports still count: the last cast may outlast the turn.</summary>
    public int reportGraceMs;

    /// <summary>The length of the turns in which the tutorial's bot does nothing.</summary>
    public int scriptedBotTurnMs;

    /// <summary>What each win in a row adds to the score by which the bot chooses its difficulty.</summary>
    public int streakScore;

    /// <summary>Of all cards that a bot brings to a ranked match, tier by tier.</summary>
    public int[] botCardLevels = [];
    public string tutorialMap = "";

    /// <summary>One for each training battle, chosen for what it teaches.</summary>
    public string[] trainingMaps = [];
}
