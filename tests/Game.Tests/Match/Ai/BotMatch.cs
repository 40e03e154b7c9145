using Fennow.Game.Match.Ai;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Ai;

/// <summary>How a match between bots has gone.</summary>
public sealed class BotMatch(Pairing pairing)
{
    public Pairing Pairing => pairing;

    /// <summary>Nothing for a match that has not ended.</summary>
    public EEndGameCondition? Ending { get; set; }

    public bool LeftWins { get; set; }

    public Contender Winner => LeftWins ? pairing.Left : pairing.Right;

    /// <summary>Of both sides together.</summary>
    public int Turns { get; set; }

    /// <summary>Those of the side that began.</summary>
    public int OwnTurns => (Turns + 1) / 2;

    /// <summary>How long the player at the left waited for each turn of the right side, but for the one in which the match ended.</summary>
    public List<double> TurnSeconds { get; } = [];

    /// <summary>Each with the name of its behaviour, which the end of a turn lacks.</summary>
    public List<(string? Behaviour, EBehaviourType Type, string Action, TimeSpan Time)> Decisions { get; } = [];

    /// <summary>The last turn is ended by nobody.</summary>
    public int TurnsCutShort => Math.Max(0, Turns - 1 - Decisions.Count(static decision => decision.Behaviour is null));

    /// <summary>The first thing that went wrong.</summary>
    public string? Failure { get; set; }
}
