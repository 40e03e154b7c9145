using System.Collections;
using Fennow.Game.Core.Lifecycle;

namespace Fennow.Game.Tutorial;

/// <summary>Hears of an event; whoever raised it waits for the procedure that is returned, or one frame for none.</summary>
public delegate IEnumerator? OnTutorialEvent(ETutorialEvent tutorialEvent);
