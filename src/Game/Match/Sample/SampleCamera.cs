using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Camera;

namespace Fennow.Game.Match.Sample;

/// <summary>Gives each match its <see cref="SampleCameraRig"/>, and lets it keep a moving piece in view.</summary>
internal sealed class SampleCamera(SampleJournal journal) : SampleModule<ICameraModule>, ICameraModule
{
    private SampleCameraRig? rig;

    public T SpawnCameraContext<T>(params object[] args)
        where T : BaseCameraContext => rig?.Object.Add(new Following(rig, (Transform)args[0], journal)) as T
        ?? throw new InvalidOperationException($"The sample's camera has no {typeof(T).Name} now.");

    public override void OnDisable()
    {
        base.OnDisable();
        rig?.Object.Destroy();
        rig = null;
    }

    protected override IEnumerator OnGameSetupComplete()
    {
        rig = GameEngine.Platform.Assets.Get<Template>("board/sample/Camera").Instantiate<SampleCameraRig>(GameEngine.Platform);
        yield break;
    }

    private sealed class Following(SampleCameraRig rig, Transform target, SampleJournal journal) : FollowTransformContext
    {
        public override FrameTask? Execute()
        {
            journal.Note("camera follows");
            return StartTask(Follow());
        }

        public override void Dispose()
        {
            journal.Note("camera lets go");
            Destroy();
        }

        private IEnumerator Follow()
        {
            while (true)
            {
                rig.KeepInView(target.Position);
                yield return null;
            }
        }
    }
}
