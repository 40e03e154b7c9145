namespace Fennow.Protocol.Backend.Balancing;

/// <summary>How to look for an opponent while more than so many players are online.</summary>
public sealed class PerPlayerConfigurationDto
{
    public int onlinePlayers;
    public int maxIteration;
    public int maxTrophies;

    /// <summary>Added to the range at each iteration.</summary>
    public int trophyRange;
    public int iterationDuration;
    public int joinTimeout;
    public int timeBetweenTries;
    public int timeOut;
    public int gracePeriod;
    public int waitBeforeBot;
    public bool botEnabled;
    public int emptyRoomTTL;

    public override string ToString() => DebugText.Pairs(
        (nameof(onlinePlayers), onlinePlayers), (nameof(maxIteration), maxIteration), (nameof(maxTrophies), maxTrophies),
        (nameof(trophyRange), trophyRange), (nameof(iterationDuration), iterationDuration), (nameof(joinTimeout), joinTimeout),
        (nameof(timeBetweenTries), timeBetweenTries), (nameof(timeOut), timeOut), (nameof(gracePeriod), gracePeriod),
        (nameof(waitBeforeBot), waitBeforeBot), (nameof(botEnabled), botEnabled), (nameof(emptyRoomTTL), emptyRoomTTL));
}
