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

    /// <summary>In tiles, so that neither stands on the other's ground.</summary>
    private const float Apart = 1.4f;

    /// <summary>After the death the winner cheers on; the board by itself has nothing to show before the result.</summary>
    private static readonly WaitForSeconds cheer = new(1.4f), wayBack = new(0.6f);
    private static readonly AnimId win = new("Win"), idle = new("Idle");

    /// <summary>Of both heroes' clips.</summary>
    public float AnimationSpeed { get; init; } = 1;

    [Term]
    public required IReadOnlyList<string> WinMessages { get; init; }

    [Term]
    public required IReadOnlyList<string> LoseMessages { get; init; }

    private static List<EntityId> Heroes => EntityModule.GetEntityIds(static entity => entity.Type == EEntityType.Hero);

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
        SetSpeed(Heroes, AnimationSpeed);
        ClearTheView();
        background.PlayIn(GetMessage(isWinner), isWinner);
        GameEngine.Module<IMusicModule>().StepBack(QuietSeconds);
        GameEngine.Module<ISoundModule>().PlaySound(background.Object, new("hud_Sequence_KillCam"));
        var (winner, place) = StepBeside();
        var closeUp = PositionOf(EntityId) is { } fallen ? CloseUp<FocusOnHeroKill>(Vector3.Lerp(fallen, winner?.Transform.Position ?? fallen, 0.5f)) : null;
        yield return Fall(FigureStateMachine.Fall);
        Play(winner, win);
        yield return UntilMark(FigureStateMachine.Vanish);

        // Who has fallen lies there for as long as the winner cheers.
        SetSpeed([EntityId], 0);
        yield return LetStatusesReact();
        SetSpeed(Heroes.Where(hero => hero != EntityId), 1);
        yield return cheer;
        SetSpeed(Heroes, 1);
        if (winner is not null)
        {
            // Around the fallen alone there may be nothing to see but the edge of the board.
            winner.SetPosition(place);
            CameraModule.Show([PositionOf(EntityId) ?? place, place]);
        }

        background.PlayOut();
        IHud.Current?.ToggleHudVisual(!GamePlayEngine.IsDecided);
        closeUp?.PlayOut();
        yield return wayBack;

        Play(winner, idle);
        RemoveEntity();
        End.Listeners.RaiseSafely();
        background.IsCameraOn = false;
    }

    /// <summary>The winner comes beside the victim, wherever the blow came from: against the backdrop nobody sees on which tile a hero stands.</summary>
    /// <returns>The winner, and where they stood.</returns>
    private (EntityVisual? Winner, Vector3 Place) StepBeside()
    {
        var opponent = EntityModule.GetPlayerHero(PlayerModule.OpponentId(EntityModule.GetPlayerId(EntityId)));
        if (EntityModule.GetEntityInstance(opponent.Id)?.Visual is not { } winner || PositionOf(EntityId) is not { } target)
        {
            return default;
        }

        var place = winner.Transform.Position;
        winner.SetPosition(target + (place.X > target.X + 0.5f ? Vector3.UnitX : -Vector3.UnitX) * Apart);
        winner.SetLookAtTarget(target, isInstant: true);

        // Who is hit from above or below would fall out of the picture.
        EntityModule.GetEntityInstance(EntityId)?.Visual.SetLookAtTarget(winner.Transform.Position, isInstant: true);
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

    private static void SetSpeed(IEnumerable<EntityId> heroes, float speed)
    {
        List<Animator> animators = [];
        foreach (var hero in heroes)
        {
            EntityModule.GetEntityInstance(hero)?.Visual.Object.GetAll(animators, includeInactive: true);
        }

        animators.ForEach(animator => animator.Speed = speed);
    }
}
