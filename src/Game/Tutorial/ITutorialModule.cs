using System.Collections;

namespace Fennow.Game.Tutorial;

/// <summary>Guides a new player; screens and matches tell it what happens.</summary>
public interface ITutorialModule
{
    /// <summary>Ends when every step that listens has dealt with the event.</summary>
    IEnumerator NotifyTutorialEvent(ETutorialEvent type);
}
