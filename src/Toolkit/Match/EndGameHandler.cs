using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Toolkit.Match;

/// <summary>Whether a match is over, and who has won it.</summary>
public readonly record struct EndGameResult(EEndGameCondition EndCondition, PlayerId Winner)
{
    public static EndGameResult None => new(EEndGameCondition.None, PlayerId.Invalid);

    public static implicit operator bool(EndGameResult result) => result.EndCondition != EEndGameCondition.None;
}

/// <summary>Counts a portal rush on a client. A match does not ask it: only the room ends one.</summary>
public sealed class EndGameHandler
{
    private const int TurnsToWin = 3;

    private readonly Dictionary<PlayerId, int> turnsOnPortal = [];

    /// <summary>For each player, at the end of every turn.</summary>
    public EndGameResult CheckEndOfTurn(PlayerId player, bool isHeroOnEnemyPortal)
    {
        var turns = turnsOnPortal[player] = isHeroOnEnemyPortal ? turnsOnPortal.GetValueOrDefault(player) + 1 : 0;
        return turns >= TurnsToWin ? new(EEndGameCondition.PortalRush, player) : EndGameResult.None;
    }
}
