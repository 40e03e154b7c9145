namespace Fennow.Server.Quests;

public sealed class QuestProgress
{
    public long Quest { get; set; }

    public int Done { get; set; }

    /// <summary>In seconds since 1970.</summary>
    public long EndsAt { get; set; }

    /// <summary>Not seen in the list of quests yet.</summary>
    public bool IsNew { get; set; } = true;
}
