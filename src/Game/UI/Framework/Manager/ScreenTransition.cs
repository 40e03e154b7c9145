using Fennow.Engine.Tasks;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework.Manager;

/// <summary>
/// One operation under way on a screen, and on the screen that it replaces. Both count as in transition as long as it
/// is not over, which locks every button of the game: so it ends exactly once, however its task ends.
/// </summary>
internal sealed class ScreenTransition(EScreen type, EScreen? replaced, bool keepsReplacedLoaded)
{
    public EScreen Type { get; } = type;

    public EScreen? Replaced { get; } = replaced;

    public bool KeepsReplacedLoaded { get; } = keepsReplacedLoaded;

    /// <summary>From the moment at which the replaced screen's listeners hear that it hides, until they hear that it is hidden.</summary>
    public bool IsHidingReplaced { get; set; }

    public bool IsOver { get; set; }

    /// <summary>None during the first step.</summary>
    public FrameTask? Task { get; set; }

    public bool Concerns(EScreen screen) => Type == screen || Replaced == screen;
}
