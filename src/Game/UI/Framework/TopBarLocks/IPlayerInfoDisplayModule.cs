using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.UI.Framework.TopBarLocks;

/// <summary>
/// Decides how the parts of the top bar show. Screens take locks on them, under their class's name; a part is hidden
/// while any lock hides it, else grey while any lock greys it out.
/// </summary>
public interface IPlayerInfoDisplayModule : IBaseModule
{
    void GreyOut(EPlayerInfoDisplay info, string lockId);

    void Hide(EPlayerInfoDisplay info, string lockId);

    /// <summary>Gives back one lock of each kind; what was locked twice needs it twice.</summary>
    void Reveal(EPlayerInfoDisplay info, string lockId);

    /// <summary>For a single part: a group of parts always reads as revealed.</summary>
    EPlayerInfoDisplayState GetDisplayState(EPlayerInfoDisplay info);

    /// <summary>For a single part: that of a group is never raised.</summary>
    UEventHandler<EPlayerInfoDisplayState> OnDisplayStateChangedEvent(EPlayerInfoDisplay info);
}
