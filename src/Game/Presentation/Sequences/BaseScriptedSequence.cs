using System.Collections;
using System.Numerics;
using System.Text.Json.Serialization;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Game.Presentation.Hud;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>How a sequence ended.</summary>
public enum ESequenceComplete
{
    Completed = 0,
    Interupted = 1,
}

/// <summary>A short piece of choreography. It runs once; yield it to wait until it is over, however it ends.</summary>
[JsonDerivedType(typeof(IntroductionSequence), nameof(IntroductionSequence))]
[JsonDerivedType(typeof(TutorialRodezuzuIntroSequence), nameof(TutorialRodezuzuIntroSequence))]
[JsonDerivedType(typeof(TutorialVoriraIntroSequence), nameof(TutorialVoriraIntroSequence))]
[JsonDerivedType(typeof(FocusHeroOnTurnBeginSequence), nameof(FocusHeroOnTurnBeginSequence))]
[JsonDerivedType(typeof(FocusOnUnitClickSequence), nameof(FocusOnUnitClickSequence))]
[JsonDerivedType(typeof(FocusOnEntityActionSequence), nameof(FocusOnEntityActionSequence))]
[JsonDerivedType(typeof(FocusOnEntitySpawnSequence), nameof(FocusOnEntitySpawnSequence))]
[JsonDerivedType(typeof(FocusOnSpellCastSequence), nameof(FocusOnSpellCastSequence))]
[JsonDerivedType(typeof(FocusOnTrapSpellCastSequence), nameof(FocusOnTrapSpellCastSequence))]
[JsonDerivedType(typeof(ShakeCameraSequence), nameof(ShakeCameraSequence))]
[JsonDerivedType(typeof(ShakeCameraOnTrapStepSequence), nameof(ShakeCameraOnTrapStepSequence))]
[JsonDerivedType(typeof(EnterPortalSequence), nameof(EnterPortalSequence))]
[JsonDerivedType(typeof(KillHeroSequence), nameof(KillHeroSequence))]
[JsonDerivedType(typeof(KillMinionSequence), nameof(KillMinionSequence))]
public abstract class BaseScriptedSequence : IEnumerator
{
    /// <summary>The last scene of a match begins: nobody acts any more.</summary>
    public static readonly PerGameEvent<Action> LastSceneBegins = new();

    private FrameTask? run;

    /// <summary>Raised once.</summary>
    public event Action<ESequenceComplete>? Completed;

    /// <summary>As configured: whether it only leads the camera, which the player may take over.</summary>
    public bool Optional { get; init; }

    object? IEnumerator.Current => null;

    /// <summary>Whether this run may be skipped or cut short.</summary>
    internal virtual bool IsOptional => Optional;

    protected static ICameraModule CameraModule => GamePlayEngine.Module<ICameraModule>();

    protected static IEntityModule EntityModule => GamePlayEngine.Module<IEntityModule>();

    protected static IPlayerModule PlayerModule => GamePlayEngine.Module<IPlayerModule>();

    private protected bool IsRunning => run is { IsOver: false };

    public void Interupt()
    {
        if (run is { IsOver: false })
        {
            GamePlayEngine.CoroutineStopper(run);
            Interupt_Internal();
            Completed?.Invoke(ESequenceComplete.Interupted);
        }
    }

    bool IEnumerator.MoveNext() => IsRunning;

    void IEnumerator.Reset()
    {
    }

    internal BaseScriptedSequence Copy() => (BaseScriptedSequence)MemberwiseClone();

    internal void Execute(bool ignoreOptionalEvents) => run = GamePlayEngine.CoroutineRunner(ExecuteSequence(ignoreOptionalEvents));

    /// <summary>None for a piece that is gone.</summary>
    protected static Vector3? PositionOf(EntityId piece) => EntityModule.GetEntityInstance(piece)?.Visual.Transform.Position;

    /// <summary>Begins a close-up; none for a piece that is gone.</summary>
    protected static T? CloseUp<T>(EntityId piece)
        where T : CloseUpOnPositionContext => PositionOf(piece) is { } position ? CloseUp<T>(position) : null;

    protected static T CloseUp<T>(Vector3 position)
        where T : CloseUpOnPositionContext
    {
        var context = CameraModule.SpawnCameraContext<T>(closeUp => closeUp.Init(position));
        context.Execute();
        return context;
    }

    /// <summary>For the end of a match, which takes the whole window: nothing but the board is left on it.</summary>
    protected static void ClearTheView()
    {
        GameEngine.FindModule<IGuide>()?.DisposeHint();
        IHud.Current?.ToggleHudVisual(false);
        LastSceneBegins.Listeners.RaiseSafely();
    }

    /// <summary>The whole choreography.</summary>
    protected abstract IEnumerator ExecuteWithOptional();

    /// <summary>What is left of an optional sequence while the player has the camera.</summary>
    protected virtual IEnumerator ExecuteNonOptional()
    {
        yield break;
    }

    /// <summary>Clears away what it has spawned.</summary>
    protected virtual void Interupt_Internal()
    {
    }

    private IEnumerator ExecuteSequence(bool ignoreOptionalEvents)
    {
        yield return ignoreOptionalEvents && IsOptional ? ExecuteNonOptional() : ExecuteWithOptional();
        Completed?.Invoke(ESequenceComplete.Completed);
    }
}
