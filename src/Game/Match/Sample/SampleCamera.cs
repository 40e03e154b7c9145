/*
 * Stands in for the camera module on the sample board. The rig is made from its template once the
 * game is set up, and destroyed when the module is disabled; in between, each context that is
 * asked for becomes a component on the rig's object and steers it from there.
 */
using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Camera;

namespace Fennow.Game.Match.Sample;

/// <summary>Gives each match its <see cref="SampleCameraRig"/>, and lets it keep a moving piece in view.</summary>
// Not built yet: the real camera module, which takes this one's place.
internal sealed class SampleCamera : BaseGameplayModule, ICameraModule
{
    private SampleCameraRig? rig;

    public override string Id => nameof(ICameraModule);

    /// <summary>
    /// Throws both while there is no rig and when T is not a type that Following can be cast to.
    /// The first argument has to be the Transform to follow; others are ignored.
    /// </summary>
    public T SpawnCameraContext<T>(params object[] args)
        where T : BaseCameraContext => rig?.Object.Add(new Following(rig, (Transform)args[0])) as T
        ?? throw new InvalidOperationException($"The sample's camera has no {typeof(T).Name} now.");

    public override void OnDisable()
    {
        base.OnDisable();
        rig?.Object.Destroy();
        rig = null;
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }

    protected override IEnumerator OnGameSetupComplete()
    {
        rig = GameEngine.Platform.Assets.Get<Template>("board/sample/Camera").Instantiate<SampleCameraRig>(GameEngine.Platform);
        yield break;
    }

    private sealed class Following(SampleCameraRig rig, Transform target) : FollowTransformContext
    {
        public override FrameTask? Execute() => StartTask(Follow());

        public override void Dispose() => Destroy();

        private IEnumerator Follow()
        {
            while (true)
            {
                // Repeated each frame because the target moves. The rig pans only as far as it
                // must.
                rig.KeepInView(target.Position);
                yield return null;
            }
        }
    }
}
