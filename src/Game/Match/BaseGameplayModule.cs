using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match;

/// <summary>
/// The base of the services of a match. It is initialised once; then each match enables it, and disables it at its end,
/// which also ends every task that it has started.
/// </summary>
public abstract class BaseGameplayModule : BaseModule, IBaseGameplayModule
{
    protected BaseGameplayModule(AssetPath? moduleConfigPath = null) : base(moduleConfigPath) => CoroutineRunner = GamePlayEngine.CoroutineRunner;

    public GamePlayEngine.AppState AppState { get; private set; }

    /// <summary>Whether a match is being started or played.</summary>
    public bool IsEnable { get; private set; }

    // The services that most of the others ask.
    protected IDatabasesModule Databases => field ??= GameEngine.Module<IDatabasesModule>();

    protected IClockModule ClockModule => field ??= GamePlayEngine.Module<IClockModule>();

    protected IEntityModule EntityModule => field ??= GamePlayEngine.Module<IEntityModule>();

    protected IGridModule GridModule => field ??= GamePlayEngine.Module<IGridModule>();

    protected IPlayerModule PlayerModule => field ??= GamePlayEngine.Module<IPlayerModule>();

    protected IStatusModule StatusModule => field ??= GamePlayEngine.Module<IStatusModule>();

    public FrameTask Enable()
    {
        IsEnable = true;
        return StartCoroutine(OnEnable());
    }

    public FrameTask GameSetupComplete() => StartCoroutine(OnGameSetupComplete());

    public FrameTask Resync() => StartCoroutine(OnResync());

    public void UpdateAppState(GamePlayEngine.AppState flags) => AppState = flags;

    public virtual void StaticInfoReceived(StaticInfoDto staticInfo)
    {
    }

    /// <summary>The match is over: let go of all that belongs to it.</summary>
    public virtual void OnDisable() => IsEnable = false;

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }

    /// <summary>A match begins; its board is not there yet.</summary>
    protected virtual IEnumerator OnEnable()
    {
        yield break;
    }

    /// <summary>The board and its pieces are there.</summary>
    protected virtual IEnumerator OnGameSetupComplete()
    {
        yield break;
    }

    /// <summary>Take over what the room says about the match.</summary>
    protected virtual IEnumerator OnResync()
    {
        yield break;
    }
}
