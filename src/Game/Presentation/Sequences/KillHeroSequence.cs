using System.Collections;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Localisation;
using Fennow.Engine.Tasks;
using Fennow.Engine.World;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>A hero's death, which ends the match: close, in slow motion, before a backdrop in the winner's colour.</summary>
public sealed class KillHeroSequence : BaseKillSequence
{
    public static readonly PerGameEvent<Action> Begin = new(), End = new();

    /// <summary>The length of the blow, the fall and the winner's word.</summary>
    private const float QuietSeconds = 2.5f;

    /// <summary>After the death the winner cheers on; the board by itself has nothing to show before the result.</summary>
    private static readonly WaitForSeconds Cheer = new(1.4f), WayBack = new(0.6f);
    private static readonly AnimId Win = new("Win"), Idle = new("Idle");

    /// <summary>Of both heroes' clips.</summary>
    public float AnimationSpeed { get; init; } = 1;

    [Term]
    public required IReadOnlyList<string> WinMessages { get; init; }

    [Term]
    public required IReadOnlyList<string> LoseMessages { get; init; }

    public string GetMessage(bool isWinner)
    {
        var terms = isWinner ? WinMessages : LoseMessages;
        return GameEngine.Platform.Texts[terms[GameEngine.Platform.CosmeticRandom.Next(terms.Count)]];
    }

    protected override IEnumerator ExecuteWithOptional()
    {
        var background = CameraModule.CameraBackground;
        var isWinner = EntityModule.GetPlayerId(EntityId) != PlayerModule.LocalPlayerId;
        background.IsCameraOn = true;
        Begin.Listeners.RaiseSafely();
        SetSpeedOfHeroes(AnimationSpeed);
        ClearTheView();
        background.PlayIn(GetMessage(isWinner), isWinner);
        GameEngine.Module<IMusicModule>().StepBack(QuietSeconds);
        GameEngine.Module<ISoundModule>().PlaySound(background.Object, new("hud_Sequence_KillCam"));
        var (winner, place) = StepBeside();
        var closeUp = PositionOf(EntityId) is { } fallen ? CloseUp<FocusOnHeroKill>(Vector3.Lerp(fallen, winner?.Transform.Position ?? fallen, 0.5f)) : null;
        yield return Fall(FigureStateMachine.Fall);
        Play(winner, Win);
        yield return UntilMark(FigureStateMachine.Vanish);
        yield return LetStatusesReact();

        SetSpeedOfHeroes(1);
        yield return Cheer;
        if (winner is not null)
        {
            // Around the fallen alone there may be nothing to see but the edge of the board.
            winner.SetPosition(place);
            CameraModule.Show([PositionOf(EntityId) ?? place, place]);
        }

        background.PlayOut();
        IHud.Current?.ToggleHudVisual(!GamePlayEngine.IsDecided);
        closeUp?.PlayOut();
        yield return WayBack;

        Play(winner, Idle);
        RemoveEntity();
        End.Listeners.RaiseSafely();
        background.IsCameraOn = false;
    }

    /// <summary>
    /// The two are seen together, and against the backdrop nobody sees on which tile a hero stands. So a winner who is further
    /// away, or who would hide the victim, comes beside it.
    /// </summary>
    /// <returns>The winner, and where they stood.</returns>
    private (EntityVisual? Winner, Vector3 Place) StepBeside()
    {
        var opponent = EntityModule.GetPlayerHero(PlayerModule.OpponentId(EntityModule.GetPlayerId(EntityId)));
        if (EntityModule.GetEntityInstance(opponent.Id)?.Visual is not { } winner || PositionOf(EntityId) is not { } target)
        {
            return default;
        }

        var place = winner.Transform.Position;
        var way = place - target;
        if (way is not { X: > -1.5f and < 1.5f, Z: > -1.5f and < 1.5f } or { X: > -0.5f and < 0.5f, Z: < 0 })
        {
            winner.SetPosition(target + (way.X > 0.5f ? Vector3.UnitX : -Vector3.UnitX));
            winner.SetLookAtTarget(target, isInstant: true);
        }

        return (winner, place);
    }

    /// <summary>The rules may still be waiting for a mark of the blow.</summary>
    private static void Play(EntityVisual? winner, AnimId clip)
    {
        if (winner?.Object.GetInChildren<EntityAnimation>() is { Animator.State.Loops: true } animation)
        {
            animation.Play(clip);
        }
    }

    private static void SetSpeedOfHeroes(float speed)
    {
        List<Animator> animators = [];
        foreach (var hero in EntityModule.GetEntityIds(static entity => entity.Type == EEntityType.Hero))
        {
            EntityModule.GetEntityInstance(hero)?.Visual.Object.GetAll(animators, includeInactive: true);
        }

        animators.ForEach(animator => animator.Speed = speed);
    }
}
