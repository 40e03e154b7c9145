using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Localisation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Video;

/// <summary>The opening film. It covers everything while the first match loads, and can be skipped once that is there.</summary>
public sealed class TutorialVideo : Component
{
    private const string EndState = "Done";

    private IRequest? request;
    private bool isGameReady;
    private bool isStopped;

    public required Animator Video { get; set; }

    /// <summary>Hidden until the first press.</summary>
    public required Text InfoTxt { get; set; }

    [SoundName]
    public SoundId Sound { get; set; } = SoundId.Invalid;

    /// <summary>Seconds in which the music comes back.</summary>
    public float FadeMusicAfterVideoDuration { get; set; }

    [Term]
    public string LoadingLoc { get; set; } = "";

    [Term]
    public string SkipLoc { get; set; } = "";

    private static ITutorialModule Tutorial => GameEngine.Module<ITutorialModule>();

    /// <param name="request">That of the film's template; the film gives it back when it is gone.</param>
    public FrameTask? PlayVideo(IRequest request)
    {
        this.request = request;
        Object.SurviveSceneChanges();
        InfoTxt.Term = LoadingLoc;
        List<StageView> shots = [];
        Object.GetAll(shots, includeInactive: true);
        shots.ForEach(static shot => shot.Prepare());
        var tutorial = Tutorial;
        Subscribe<OnTutorialEvent>(OnGameReady, h => tutorial.OnTutorialEventReceived += h, h => tutorial.OnTutorialEventReceived -= h);
        Subscribe<Action>(() => isStopped = true, h => tutorial.OnTutorialStopped += h, h => tutorial.OnTutorialStopped -= h);
        return StartTask(Play());
    }

    public IEnumerator? OnGameReady(ETutorialEvent tutorialEvent)
    {
        if (tutorialEvent == ETutorialEvent.GameLoaded)
        {
            InfoTxt.Term = SkipLoc;
            isGameReady = true;
            Tutorial.OnTutorialEventReceived -= OnGameReady;
        }

        return null;
    }

    protected override void OnDestroyed() => request?.Unload();

    private IEnumerator Play()
    {
        var music = GameEngine.Module<IMusicModule>();
        music.FadeVolume(0, fadeDuration: -1);
        InterfaceSounds.Play(Sound);
        while (!isStopped && Video.State?.Name != EndState && !IsSkipped())
        {
            yield return null;
        }

        InterfaceSounds.Stop(Sound);
        Tutorial.OnTutorialEventReceived -= OnGameReady;

        // Not as a task of its own: those end with this object, before all listeners have heard.
        GameEngine.CoroutineRunner(Tutorial.NotifyTutorialEvent(ETutorialEvent.VideoCompleted));
        music.FadeVolume(1, FadeMusicAfterVideoDuration);
        Object.Destroy();
    }

    private bool IsSkipped()
    {
        if (!GamePlayEngine.Module<IInputModule>().AnyInputDown)
        {
            return false;
        }

        InfoTxt.Object.SetActive(true);
        return isGameReady;
    }
}
