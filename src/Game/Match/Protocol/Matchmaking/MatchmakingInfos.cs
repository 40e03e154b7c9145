using System.Globalization;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions.Balancing;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Realtime;

namespace Fennow.Game.Match.Protocol.Matchmaking;

/// <summary>What kind of room a search looks for.</summary>
internal abstract class BaseMatchmakingInfo
{
    public const string TierProperty = "C0";
    public const string TrophyProperty = "C1";

    public virtual int Tier => 0;

    /// <summary>In seconds.</summary>
    public abstract int WaitBeforeBot { get; }

    /// <summary>Null when the search makes a room of its own at once.</summary>
    public virtual JoinRoomInfo? JoinRoomInfo => null;

    public abstract RoomOptions CreateRoomOptions();
}

/// <summary>How a search tries to get into somebody else's room.</summary>
/// <param name="Timeout">The milliseconds that all attempts take together.</param>
/// <param name="SqlQuery">Gives the filter of the next attempt.</param>
internal sealed record JoinRoomInfo(int Timeout, int JoinAttemptCount, Func<string> SqlQuery);

/// <summary>A ranked match: against somebody of the same tier with about as many trophies, or else against the bot.</summary>
/// <param name="findRules">Asked once the client is connected, as they go by how many are online.</param>
internal sealed class StandardMatchmakingInfo(int tier, int trophy, Func<MatchmakingRule> findRules) : BaseMatchmakingInfo
{
    public override int Tier => tier;

    public override int WaitBeforeBot => Rules.WaitBeforeBot;

    public override JoinRoomInfo JoinRoomInfo => new(Rules.TimeOut * 1000, Rules.MaxIteration, BuildSqlQuery);

    private MatchmakingRule Rules => field ??= findRules();

    private TrophyBound TrophyBounds => field ??= new(Rules, trophy);

    public override RoomOptions CreateRoomOptions()
    {
        // From a half to five quarters of the wait, so that the bot is not known by its punctuality.
        var secondsBeforeBot = (int)(WaitBeforeBot * (0.5f + (0.75f * GameEngine.Platform.Random.NextSingle())));
        return new()
        {
            plugin = PluginName.StandardMatch,
            maxPlayers = 2,
            isOpen = true,
            isVisible = true,
            emptyRoomTtlMs = Rules.EmptyRoomTTL,
            tier = tier,
            trophies = trophy,
            secondsBeforeBot = secondsBeforeBot.ToString(CultureInfo.InvariantCulture),
        };
    }

    private string BuildSqlQuery()
    {
        var (lower, upper) = TrophyBounds.Next(GameEngine.Platform.Clock.RealTime);
        return FormattableString.Invariant($"{TierProperty} = {tier} AND {TrophyProperty} BETWEEN {lower} AND {upper}");
    }
}

/// <summary>A closed room with the bot in it.</summary>
internal class TutorialMatchmakingInfo(string pluginName = PluginName.FtueMatch) : BaseMatchmakingInfo
{
    public override int WaitBeforeBot => 2;

    public override RoomOptions CreateRoomOptions() => new() { plugin = pluginName, maxPlayers = 1, emptyRoomTtlMs = 1000, secondsBeforeBot = "0" };
}

internal sealed class TrainingMatchmakingInfo() : TutorialMatchmakingInfo(PluginName.TrainingMatch);

internal sealed class CampaignMatchmakingInfo(long stageId) : TutorialMatchmakingInfo($"{PluginName.CampaignMatch}_{stageId}");
