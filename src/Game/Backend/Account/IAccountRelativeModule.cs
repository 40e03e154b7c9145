using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Backend.Account;

/// <summary>
/// A module that holds something of the logged-in user. When another user may have taken over, the account module has
/// these reload one after the other, in the order of the module list.
/// </summary>
public interface IAccountRelativeModule : IBaseModule
{
    /// <summary>A failure is recorded in <see cref="IBaseModule.InitilizationError"/>. No task when it is done at once.</summary>
    FrameTask? ReloadAccountData();
}
