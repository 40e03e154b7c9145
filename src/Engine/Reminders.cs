namespace Fennow.Engine;

/// <summary>
/// The desktop's notifications at a time to come. This one is for samples and tests: the game offers them as ever, and no
/// desktop shows any. For a player the program puts the machine's in its place.
/// </summary>
public class Reminders
{
    /// <summary>Whether the machine has anything to show them with. Without that, nobody may be promised any.</summary>
    public virtual bool CanBeShown => true;

    /// <summary>Whether they come when the game is closed, too.</summary>
    public virtual bool OutliveGame => false;

    /// <summary>Replaces the waiting one with that number.</summary>
    public virtual void Schedule(int id, TimeSpan delay, string title, string text)
    {
    }

    public virtual void Cancel(int id)
    {
    }
}
