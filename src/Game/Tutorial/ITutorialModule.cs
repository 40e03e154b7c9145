using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;

namespace Fennow.Game.Tutorial;

/// <summary>Guides a new player; screens and matches tell it what happens.</summary>
public interface ITutorialModule : IBaseModule
{
    /// <summary>The map on which it is played.</summary>
    MapData MapData { get; }

    bool IsTutorialInProgress();

    /// <summary>Ends when every step that listens has dealt with the event.</summary>
    IEnumerator NotifyTutorialEvent(ETutorialEvent type);
}
