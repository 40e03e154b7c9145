namespace Fennow.Protocol.Backend.Progression;

public sealed class GetActiveQuestResponse
{
    public ActiveQuestDto[] activesQuests = [];

    /// <summary>In seconds since 1970, as is the next.</summary>
    public long now;

    /// <summary>The next quest comes a day later.</summary>
    public long lastQuestGeneratedAt;
}
