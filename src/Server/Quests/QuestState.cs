namespace Fennow.Server.Quests;

/// <summary>The quests that a player is on.</summary>
public sealed class QuestState
{
    public List<QuestProgress> Active { get; set; } = [];

    /// <summary>In seconds since 1970.</summary>
    public long LastGeneratedAt { get; set; }
}
