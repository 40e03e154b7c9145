using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.World;
using Fennow.Game.Core.Easing;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>
/// Stands at the root of a piece, above its looks. The rules put a piece on its new tile at once; this shows the way there.
/// </summary>
public class EntityVisual : Component
{
    private const float RotationSpeed = 5;
    private const float MoveSpeed = 5.2f;
    private const float ShoveSpeed = 7;
    private const float FallSpeed = 25;
    private const float SkyHeight = 10;
    private const float FlightHeight = 1;
    private const float TakeOffSeconds = 0.33f;
    private const float LandingSeconds = 0.5f;

    private static readonly AnimId idle = new("Idle"), run = new("Run"), fly = new("Fly"), land = new("Land"), spawn = new("Spawn");
    private static readonly VfxId jumpVfx = new("FX_TutorialJump");
    private static readonly SoundId thud = new("unit_Land");
    private static readonly CameraShakeId landingShake = new("low");

    private readonly List<Figure> figures = [];
    private bool isAlly;

    /// <summary>How its figures stand.</summary>
    public Stance Stance { get; set; }

    /// <summary>Null for a piece that does not show its side, as is <see cref="Enemy"/>.</summary>
    public SideLook? Ally { get; set; }

    public SideLook? Enemy { get; set; }

    /// <summary>Whether it can still act, which its base tells.</summary>
    public bool IsReady
    {
        get;
        set
        {
            field = value;
            figures.ForEach(ShowSide);
        }
    }

    /// <summary>Whether it has yet to drop from the sky.</summary>
    public bool IsAloft { get; set; }

    public EntityInstance Instance
    {
        get => field ?? throw new InvalidOperationException($"\"{Object.Name}\" shows no piece.");
        private set;
    }

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    private EntityRotator Rotator => field ??= Object.Add(new EntityRotator { RotationSpeed = RotationSpeed });

    /// <summary>Puts the root of a piece into the scene, as yet without a look.</summary>
    public static EntityVisual Create(EntityInstance instance, in Entity entity)
    {
        var template = entity.Definition?.VisualPrefab?.ToString() ?? entity.Definition?.Type switch
        {
            EEntityType.Hero or EEntityType.Hireling => "pieces/Unit",
            EEntityType.Collectible => "pieces/Thing",
            _ => "pieces/Fixture",
        };
        var visual = GameEngine.Platform.Assets.Get<Template>(template).Instantiate<EntityVisual>(GameEngine.Platform);
        visual.Object.Name = entity.DefinitionId.ToString();
        visual.Instance = instance;
        visual.isAlly = entity.OwnerId == GamePlayEngine.Module<IPlayerModule>().LocalPlayerId;
        if (entity.Type == EEntityType.Hero)
        {
            visual.Object.Add<KillHeroSequenceObject>();
        }

        return visual;
    }

    /// <summary>Adds one of the piece's looks, hidden until somebody shows it.</summary>
    public SceneObject AddLook(Template template)
    {
        var look = template.Build(Platform);
        if (look.GetInChildren<Figure>() is { } figure)
        {
            figure.Stance = Stance;
            figures.Add(figure);
            ShowSide(figure);
            figure.Object.Add<EntityAnimation>();
            figure.Object.Add(new HitReaction { Figure = figure });
        }

        look.SetActive(false);
        look.SetParent(Object, keepsWorldPlacement: false);
        return look;
    }

    public void SetPosition(Vector3 position) => Transform.Position = position;

    /// <summary>The degrees by which a piece is turned to face that way.</summary>
    public static float YawOf(EBoardOrientation orientation) => orientation switch
    {
        EBoardOrientation.UP_RIGHT => 45,
        EBoardOrientation.RIGHT => 90,
        EBoardOrientation.DOWN_RIGHT => 135,
        EBoardOrientation.DOWN => 180,
        EBoardOrientation.DOWN_LEFT => 225,
        EBoardOrientation.LEFT => 270,
        EBoardOrientation.UP_LEFT => 315,
        _ => 0,
    };

    public void SetRotation(EBoardOrientation orientation)
    {
        var flip = GamePlayEngine.Module<IPlayerModule>().IsFlippedBoard() ? 180 : 0;
        Transform.LocalRotation = Rotations.FromDegrees(new Vector3(0, YawOf(orientation) + flip, 0));
    }

    /// <summary>Turns until it faces the point.</summary>
    public void SetLookAtTarget(Vector3 target, bool isInstant = false) => Rotator.SetLookAtTarget(target, isInstant);

    /// <summary>Sets out; a flyer takes off.</summary>
    public IEnumerator OnMoveStart(EMovementType movementType)
    {
        Play(movementType == EMovementType.FLY ? fly : run);
        if (movementType == EMovementType.FLY)
        {
            yield return Climb(FlightHeight, TakeOffSeconds, TweenFunctions.easeOutQuad);
        }
    }

    public IEnumerator Move(int from, int to)
    {
        var height = Transform.Position.Y;
        var end = Grid.IndexToWorld(to) with { Y = height };
        SetLookAtTarget(end);
        return Slide(Grid.IndexToWorld(from) with { Y = height }, end, MoveSpeed);
    }

    /// <summary>Slides without turning.</summary>
    public IEnumerator Shove(int from, int to) => Slide(Grid.IndexToWorld(from), Grid.IndexToWorld(to), ShoveSpeed);

    public void Teleport(int to)
    {
        var end = Grid.IndexToWorld(to);
        SetLookAtTarget(end);
        SetPosition(end);
    }

    /// <summary>Comes to rest; a flyer lands.</summary>
    public IEnumerator OnMoveDone(EMovementType movementType)
    {
        // A flyer that was pushed or has just appeared is on the ground already.
        if (movementType == EMovementType.FLY && Transform.Position.Y > 0)
        {
            Play(land);
            yield return Climb(0, LandingSeconds, TweenFunctions.easeInOutQuad);
        }

        Play(idle);
    }

    public IEnumerator OnMoveInterrupted(EMovementType movementType) => OnMoveDone(movementType);

    /// <summary>Drops from the sky onto the place where it stands, and looks around.</summary>
    public IEnumerator JumpFromSky()
    {
        var end = Transform.Position;
        Play(spawn);
        yield return Slide(end with { Y = SkyHeight }, end, FallSpeed);
        IsAloft = false;
        GameEngine.Module<IVfxModule>().SpawnVfx(end, jumpVfx, new VfxArguments { PlayOnce = true });
        GameEngine.Module<ISoundModule>().PlaySound(end, thud);
        GamePlayEngine.Module<ICameraModule>().Shake(landingShake);
    }

    private void ShowSide(Figure figure) => (isAlly ? Ally : Enemy)?.ApplyTo(figure, IsReady);

    private void Play(AnimId animation) => GamePlayEngine.Module<IAnimationModule>().PlayAnim(Instance.Id, animation);

    private IEnumerator Slide(Vector3 start, Vector3 end, float speed)
    {
        var distance = Vector3.Distance(start, end);
        var travelled = 0f;
        do
        {
            travelled += speed * (float)Platform.Clock.FrameTime;
            SetPosition(travelled < distance ? Vector3.Lerp(start, end, travelled / distance) : end);
            yield return null;
        }
        while (travelled < distance);
    }

    private IEnumerator Climb(float height, float seconds, Func<float, float, float, float> ease)
    {
        var start = Transform.Position.Y;
        for (var progress = 0f; progress < 1;)
        {
            progress += (float)Platform.Clock.FrameTime / seconds;
            SetPosition(Transform.Position with { Y = progress < 1 ? ease(start, height, progress) : height });
            yield return null;
        }
    }
}
