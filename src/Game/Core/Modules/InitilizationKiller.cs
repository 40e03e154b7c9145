/*
 * Checks the group handed over by ModuleInitilization once per update and force-kills overdue
 * modules; null means nothing is watched.
 */
using Fennow.Engine.Objects;
using Fennow.Game.Core.Time;

namespace Fennow.Game.Core.Modules;

/// <summary>Stops modules that take longer to start than they may.</summary>
public sealed class InitilizationKiller : Component, IUpdated
{
    private IBaseModule[]? modules;

    public void SetModule(IBaseModule[]? watched) => modules = watched;

    public void Update()
    {
        var now = TimeUtil.Epoch;
        foreach (var module in modules ?? [])
        {
            var isStarting = !module.HasInitilizationError && !module.InitComplete;
            // With a limit of 15000, a module is stopped from 15001 ms on. The kill records an
            // error, so the next update passes it over.
            if (isStarting && module.InitTimeout > 0 && now - module.InitBeginTime > module.InitTimeout)
            {
                module.ForceKillInitialize();
            }
        }
    }
}
