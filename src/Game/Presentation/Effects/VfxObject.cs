using System.Collections;
using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.World;
using Fennow.Game.Content.Pools;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Effects;

/// <summary>One showing of a visual effect, from the loading of its content to the end of its fade-out.</summary>
public sealed class VfxObject : PooledObject
{
    private readonly SceneObject container;
    private readonly Action<VfxObject> onEnd;
    private readonly List<ParticleEmitter> particles = [];
    private readonly List<Animator> animators = [];
    private Vector3? cachedPosition;
    private FrameTask? timer;

    internal VfxObject(VfxId vfxId, VfxArguments args, SceneObject container, Action<VfxObject> onEnd) =>
        (VfxId, VfxArgs, this.container, this.onEnd) = (vfxId, args, container, onEnd);

    /// <summary>Raised once, however it ends.</summary>
    public event Action? OnVfxDone;

    public VfxId VfxId { get; }

    public VfxArguments VfxArgs { get; }

    public bool IsInit { get; private set; }

    /// <summary>It has been told to go, and may still be fading out.</summary>
    public bool IsDisposed { get; private set; }

    /// <summary>It is gone.</summary>
    public bool IsDisposeCompleted { get; private set; }

    /// <summary>The copy of its template, while it has one.</summary>
    public SceneObject? Content { get; private set; }

    /// <summary>The emitters of its content, hidden ones too.</summary>
    public IReadOnlyList<ParticleEmitter> Particles => Content is null ? [] : particles;

    /// <summary>In the world. It may be set before the effect is ready, and then holds in place of the arguments' offset.</summary>
    public Vector3 Position
    {
        get => Transform.Position;
        set => (cachedPosition, Transform.Position) = (value, value);
    }

    public bool Active
    {
        get => Object.IsActiveSelf;
        set => Object.SetActive(value);
    }

    /// <summary>The longest pass of an emitter, or the longest first state of an animation.</summary>
    private float OwnDuration =>
        particles.Select(static emitter => emitter.Delay + emitter.Duration).Concat(animators.Select(static animator => animator.State?.Length ?? 0)).DefaultIfEmpty().Max();

    /// <summary>Lasts until the effect has its content, or has ended without it.</summary>
    public IEnumerator UntilReady()
    {
        while (!IsInit && !IsDisposeCompleted)
        {
            yield return null;
        }
    }

    public void ClearOnVfxDoneDelegate() => OnVfxDone = null;

    /// <summary>The module calls it when the effect is ready; a further call begins its life anew.</summary>
    public void Play()
    {
        if (Content is null || IsDisposed)
        {
            return;
        }

        Content.SetActive(true);
        if (VfxArgs.PlayOnce || VfxArgs.Duration > 0)
        {
            Restart(TimedPlay(VfxArgs.PlayOnce ? OwnDuration : VfxArgs.Duration));
        }
    }

    public void ToggleParticle(bool isEnabled) => particles.ForEach(isEnabled ? static emitter => emitter.Play() : static emitter => emitter.Stop());

    /// <param name="isInstant">Otherwise it plays its ending and its last particles fly to their end.</param>
    public void Dispose(bool isInstant = false)
    {
        if (IsDisposed)
        {
            return;
        }

        IsDisposed = true;
        if (isInstant || Content is not { IsActive: true, Exists: true })
        {
            End();
            return;
        }

        // The fade-out must outlive the object that the effect belonged to.
        Object.SetParent(container);
        Restart(FadeOut());
    }

    internal void Init(SceneObject? content)
    {
        (Content, IsInit) = (content, true);
        Transform.LocalPosition = VfxArgs.PositionOffset;
        Transform.LocalScale = VfxArgs.Scale;
        Transform.LocalRotation = Rotations.FromDegrees(VfxArgs.RotationOffset);
        if (VfxArgs.SetParentNull)
        {
            Object.SetParent(container);
        }

        if (cachedPosition is { } position)
        {
            Transform.Position = position;
        }

        if (content is null)
        {
            return;
        }

        content.SetActive(false);
        (content.Transform.LocalPosition, content.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        content.GetAll(particles, includeInactive: true);
        content.GetAll(animators, includeInactive: true);
        particles.ForEach(Tint);
    }

    internal void End()
    {
        if (IsDisposeCompleted)
        {
            return;
        }

        (IsDisposed, IsDisposeCompleted) = (true, true);
        Restart(null);
        onEnd(this);
        if (Content is { Exists: true } && PoolId.IsValid && GameEngine.FindModule<IPoolModule>() is { } pools && pools.PoolGroupExist(PoolId))
        {
            pools.Pool(PoolId, Content);
        }

        Content = null;
        Object.Destroy();
        var listeners = OnVfxDone;
        OnVfxDone = null;
        listeners?.Invoke();
    }

    protected override void OnDestroyed() => End();

    private void Tint(ParticleEmitter emitter)
    {
        // A copy that was changed does not go back to the pool: its next user would inherit the change.
        if (VfxArgs.UseColor)
        {
            (emitter.Color, PoolId) = (VfxArgs.Color, PoolId.Invalid);
        }

        if (VfxArgs.OverrideTexture.Length > 0)
        {
            (emitter.Texture, PoolId) = (VfxArgs.OverrideTexture, PoolId.Invalid);
        }
    }

    /// <summary>Not a task of this component, which would stand still below a hidden parent and never end the effect.</summary>
    private void Restart(IEnumerator? procedure)
    {
        if (timer is not null)
        {
            Platform.Tasks.Stop(timer);
        }

        timer = procedure is null ? null : Platform.Tasks.Start(procedure);
    }

    private IEnumerator TimedPlay(float seconds)
    {
        yield return new WaitForSeconds(seconds);
        Dispose();
    }

    private IEnumerator FadeOut()
    {
        ToggleParticle(false);
        if (VfxArgs.AnimOutTrigger.Length > 0)
        {
            animators.ForEach(animator => animator.SetTrigger(VfxArgs.AnimOutTrigger));
        }

        for (double left = VfxArgs.DisposeTime; left > 0 || particles.Exists(static emitter => emitter.LiveCount > 0); left -= Platform.Clock.FrameTime)
        {
            yield return null;
        }

        End();
    }
}
