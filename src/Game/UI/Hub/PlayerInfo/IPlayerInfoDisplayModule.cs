using Fennow.Game.Core.Modules;

namespace Fennow.Game.UI.Hub.PlayerInfo;

/// <summary>Decides how the parts of the top bar show: each stays grey as long as any lock on it is held.</summary>
public interface IPlayerInfoDisplayModule : IBaseModule
{
    void GreyOut(EPlayerInfoDisplay elements, string lockId);

    /// <summary>Gives the lock back.</summary>
    void Reveal(EPlayerInfoDisplay elements, string lockId);
}
