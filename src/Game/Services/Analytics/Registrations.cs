namespace Fennow.Game.Services.Analytics;

/// <summary>
/// What a service would be told that finds out where players come from, and one that sends messages to those who are
/// away. There is neither: the event file alone gets it, so that a developer sees when they would be asked.
/// </summary>
internal sealed class Registrations(EventFile file)
{
    private string userId = "";

    /// <summary>The first start on this machine counts as an install.</summary>
    public void Start() => file.Append(userId, file.Exists ? "Attribution_Session" : "Attribution_Install", []);

    /// <summary>Messages are for a player, so each account of this machine registers anew.</summary>
    public void SetAccountId(string accountId)
    {
        if (userId != accountId)
        {
            userId = accountId;
            file.Append(userId, "Push_Registration", []);
        }
    }
}
