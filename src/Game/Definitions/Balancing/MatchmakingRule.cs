/*
 * Joins the search settings chosen by the number of players online with the trophy limits of the
 * tier, so that a search reads both from one object. GameBalancingModule.GetMatchmakingRules makes
 * a new one at each call. It copies nothing: the properties read through to the two rows it was
 * given.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Balancing;

namespace Fennow.Game.Definitions.Balancing;

/// <summary>How a player of one tier looks for an opponent, with as many players online as there are now.</summary>
public sealed class MatchmakingRule(PerPlayerConfigurationDto perPlayerConfig, MatchTierDto matchTierDto)
{
    public int MaxTrophies => perPlayerConfig.maxTrophies;

    public int MaxIteration => perPlayerConfig.maxIteration;

    public int TrophyRange => perPlayerConfig.trophyRange;

    public int IterationDuration => perPlayerConfig.iterationDuration;

    public int JoinTimeout => perPlayerConfig.joinTimeout;

    public int TimeBetweenTries => perPlayerConfig.timeBetweenTries;

    /// <summary>In seconds.</summary>
    public int TimeOut => perPlayerConfig.timeOut;

    public int GracePeriod => perPlayerConfig.gracePeriod;

    public int WaitBeforeBot => perPlayerConfig.waitBeforeBot;

    public bool BotEnabled => perPlayerConfig.botEnabled;

    public int EmptyRoomTTL => perPlayerConfig.emptyRoomTTL;

    /// <summary>
    /// The buffer widens the range downwards: a minimum of 400 with a buffer of 50 gives 350, which
    /// still covers a player who has dropped a little below the tier's minimum.
    /// </summary>
    public int LowerTrophyBound => matchTierDto.minTrophy - matchTierDto.demotionBuffer;

    /// <summary>Negative: without an upper bound.</summary>
    public int UpperTrophyBound => matchTierDto.maxTrophy;

    /// <summary>
    /// The pairs are listed by hand, so a new property appears in the text only once it is added
    /// here.
    /// </summary>
    public override string ToString() => DebugText.Pairs(
        (nameof(MaxTrophies), MaxTrophies), (nameof(MaxIteration), MaxIteration),
        (nameof(TrophyRange), TrophyRange), (nameof(IterationDuration), IterationDuration),
        (nameof(TimeOut), TimeOut), (nameof(GracePeriod), GracePeriod),
        (nameof(WaitBeforeBot), WaitBeforeBot), (nameof(BotEnabled), BotEnabled),
        (nameof(LowerTrophyBound), LowerTrophyBound), (nameof(UpperTrophyBound), UpperTrophyBound),
        (nameof(JoinTimeout), JoinTimeout), (nameof(TimeBetweenTries), TimeBetweenTries));
}
