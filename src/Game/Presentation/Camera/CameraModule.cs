using System.Collections;
using System.Numerics;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Engine.World;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Camera;

/// <summary>Gives each match its <see cref="CameraRig"/>, and makes the contexts that lead it.</summary>
public sealed class CameraModule(AssetPath configPath) : BaseGameplayModule(configPath), ICameraModule
{
    private readonly Dictionary<Type, Template> cameraContexts = [];
    private Template? cameraAsset;
    private CameraRig? cameraInstance;

    public override string Id => nameof(ICameraModule);

    public VirtualCamera MainVirtualCamera => Rig.MainCamera;

    public CameraBackground CameraBackground => Rig.CameraBackground;

    public float TileSize => cameraInstance?.Controller.TileSize ?? 0;

    private CameraRig Rig => cameraInstance ?? throw new InvalidOperationException("There is no camera before a match is set up.");

    public void ToggleAllCameraMovementLock(bool isLocked) => cameraInstance?.Controller.ToggleAllCameraMovementLock(isLocked);

    public Vector3 WorldToScreenPoint(Vector3 position)
    {
        if (cameraInstance is not { Camera: var camera })
        {
            return Vector3.Zero;
        }

        var (seen, size) = (camera.WorldToViewport(position) + new Vector3(camera.Shift, 0), GameEngine.Platform.Screen.Size);
        return new Vector3(seen.X * size.X, (1 - seen.Y) * size.Y, seen.Z);
    }

    public Vector2 WorldToViewportPoint(Vector3 position) =>
        cameraInstance is { Camera: var camera } ? camera.WorldToViewport(position).AsVector2() + camera.Shift : Vector2.Zero;

    public Vector3 ProjectOnPlane() => Vector3.Normalize(Rotations.ProjectOnPlane(-Vector3.UnitY, Rig.Camera.Transform.Forward));

    public FrameTask? ScrollTo(Vector3 position, bool instant = false, Action<bool>? onComplete = null)
    {
        var scroll = SpawnCameraContext<FocusPositionContext>(context => context.Init(position, instant));
        scroll.Completed += wasCanceled =>
        {
            scroll.Dispose();
            onComplete?.Invoke(wasCanceled);
        };
        return scroll.Execute();
    }

    public FrameTask? ScrollTo(EntityId entityId, bool instant = false, Action<bool>? onComplete = null) =>
        GamePlayEngine.Module<IEntityModule>().GetEntityInstance(entityId) is { } piece ? ScrollTo(piece.Visual.Transform.Position, instant, onComplete) : null;

    public FrameTask? Show(IEnumerable<Vector3> points)
    {
        var wanted = Rig.Controller.FocusToShow(points);
        return wanted == Rig.MainCamera.Focus ? null : ScrollTo(wanted);
    }

    public T SpawnCameraContext<T>(Action<T> init)
        where T : BaseCameraContext
    {
        var context = cameraContexts[typeof(T)].Instantiate<T>(GameEngine.Platform, Rig.ContextContainer);

        // A close-up of what is seen from near already has to come nearer still.
        context.Transform.LocalScale *= Rig.Controller.Reach;
        init(context);
        return context;
    }

    public FrameTask? BringIntoView(int tile) => Rig.Controller.BringIntoView(tile);

    public void ResetZoom() => Rig.Controller.ResetZoom();

    public void ComeNear() => Rig.Controller.ComeNear();

    public void DrawBack() => Rig.Controller.DrawBack();

    public void Shake(CameraShakeId id) => cameraInstance?.Shake(id);

    public override void OnDisable()
    {
        base.OnDisable();

        // At once: the next match may set up its own in this frame, and two directors would fight.
        cameraInstance?.Object.DestroyNow();
        cameraInstance = null;
    }

    protected override IEnumerator Initialize_Internal()
    {
        CameraModuleConfig? config = null;
        yield return LoadConfig<CameraModuleConfig>(loaded => config = loaded);
        if (config is null)
        {
            yield break;
        }

        yield return LoadAsset<Template>(config.Rig, rig => cameraAsset = rig);
        foreach (var path in config.Contexts)
        {
            yield return LoadAsset<Template>(path, template => cameraContexts.Add(ContextOf(template, path), template));
        }
    }

    protected override IEnumerator OnGameSetupComplete()
    {
        cameraInstance = cameraAsset?.Instantiate<CameraRig>(GameEngine.Platform);
        yield break;
    }

    private static Type ContextOf(Template template, AssetPath path) =>
        template.Build(GameEngine.Platform).Get<BaseCameraContext>()?.GetType() ?? throw new InvalidOperationException($"{path} has no camera context at its root.");
}
