using System.Collections;
using System.Globalization;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.World;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>
/// Stands beside a piece's figure: starts its clips and hears what they call, so that a blow lands when the arm does.
/// The methods in lower case are the names by which clips call.
/// </summary>
public sealed class EntityAnimation : Component
{
    /// <summary>Seconds after which a wait for a mark gives up.</summary>
    public const float FailSafeTimer = 5;

    /// <summary>The marks of the running clip that have come.</summary>
    private readonly HashSet<string> marks = [];

    /// <summary>A mark of the running clip.</summary>
    public event Action<string>? OnLogicEvent;

    public event Action? OnAnimatorEnable;

    public Animator Animator => field ??= Get<Figure>()?.Animator ?? Get<Animator>() ?? Object.Add<Animator>();

    private static ISoundModule Sounds => GameEngine.Module<ISoundModule>();

    public void Play(AnimId animId)
    {
        // Who has fallen stays down, also when the move during which it fell ends afterwards.
        if (Animator.State is { } state && !FigureStateMachine.IsDeath(state.Name))
        {
            marks.Clear();
            Animator.SetTrigger(animId.Name);
        }
    }

    /// <summary>
    /// Ends with the mark, with the piece's death unless that is ignored, or when this look is no longer shown. It is over at
    /// once when the clip is past the mark: a slow frame may hold the marks of two waits in a row.
    /// </summary>
    public FrameTask WaitForAnimEvent(string eventName, EntityId entityId, bool ignoreDeath) =>
        GamePlayEngine.CoroutineRunner(Wait(eventName, entityId, ignoreDeath));

    public void logic(string text)
    {
        marks.Add(text);
        OnLogicEvent?.Invoke(text);
    }

    public void sfx(string sound) => Sounds.PlaySound(Object, new SoundId(sound));

    /// <summary>A sound that outlives the figure.</summary>
    public void sfxDeath(string sound) => Sounds.PlaySound(Transform.Position, new SoundId(sound));

    public void sfxstop(string sound) => Sounds.StopSoundGroup(new SoundId(sound));

    /// <param name="text">
    /// The effect's id, then any of "::bone=NAME", "::duration=SECONDS" and "::loop=true". The name is that of a figure's point
    /// or of an object below it.
    /// </param>
    public void vfx(string text)
    {
        var pieces = text.Split("::");
        var (parent, arguments) = ((SceneObject?)Object, new VfxArguments());
        string? point = null;
        foreach (var piece in pieces.Skip(1))
        {
            switch (piece.Split('='))
            {
                case ["bone", var name] when Get<Figure>()?.Shown?.Points.ContainsKey(name) == true:
                    point = name;
                    break;
                case ["bone", var name]:
                    parent = parent?.Name == name ? parent : parent?.Find(name);
                    break;
                case ["duration", var number]:
                    arguments = arguments with { Duration = float.TryParse(number, CultureInfo.InvariantCulture, out var seconds) ? seconds : 0 };
                    break;
                case ["loop", var flag]:
                    arguments = arguments with { PlayOnce = bool.TryParse(flag, out var isSet) && isSet };
                    break;
            }
        }

        var effect = GameEngine.Module<IVfxModule>().SpawnVfx(parent, new VfxId(pieces[0]), arguments);
        if (point is not null)
        {
            effect.Object.Add(new FigurePoint { Point = point });
        }
    }

    protected override void OnCreated()
    {
        Animator.Marked += logic;
        OnLogicEvent += SoundFall;
    }

    protected override void OnEnabled() => OnAnimatorEnable?.Invoke();

    private void SoundFall(string mark)
    {
        if (mark == FigureStateMachine.Fall)
        {
            sfxDeath("unit_Fall");
        }
    }

    private IEnumerator Wait(string eventName, EntityId entityId, bool ignoreDeath)
    {
        var deaths = GamePlayEngine.Module<IEntityModule>().EntitySystem<IsDeadEntitySystem>();

        // A look that has just come in place of the one that acted stands idle: no mark will come from it.
        var hasCome = marks.Contains(eventName) || Animator.State is { Loops: true };
        void Hear(string mark) => hasCome |= mark == eventName;

        OnLogicEvent += Hear;
        try
        {
            for (var waited = 0d; !hasCome && IsRunning && Exists && (ignoreDeath || !deaths.IsDead(entityId)); waited += Platform.Clock.FrameTime)
            {
                if (waited >= FailSafeTimer)
                {
                    Platform.Log.Error(
                        $"We've been waiting for the {eventName} trigger on {Object.Name} for more than 5 seconds... Maybe we're not listening on the right target?");
                    yield break;
                }

                yield return null;
            }
        }
        finally
        {
            OnLogicEvent -= Hear;
        }
    }
}
