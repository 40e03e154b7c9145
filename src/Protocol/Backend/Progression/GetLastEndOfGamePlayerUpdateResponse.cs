namespace Fennow.Protocol.Backend.Progression;

public sealed class GetLastEndOfGamePlayerUpdateResponse
{
    /// <summary>None while the match runs, and for a match that the player was not in.</summary>
    public EndOfGamePlayerUpdate? endOfGamePlayerUpdate;
}
