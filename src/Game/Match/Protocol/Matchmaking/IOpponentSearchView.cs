namespace Fennow.Game.Match.Protocol.Matchmaking;

/// <summary>How far a search for an opponent has come.</summary>
public enum ESearchStep
{
    LookingForGame = 0,
    WaitingForJoin = 1,
    OpponentFound = 2,
}

/// <summary>What the search asks of the view of its screen.</summary>
public interface IOpponentSearchView
{
    void ShowStep(ESearchStep step);
}
