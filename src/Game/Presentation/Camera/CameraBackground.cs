using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;

namespace Fennow.Game.Presentation.Camera;

/// <summary>The backdrop of a hero's death, with its caption. Its own camera draws it over the board, and the heroes before it.</summary>
public sealed class CameraBackground : Component
{
    /// <summary>What stands on it is drawn before the backdrop.</summary>
    public const int Layer = 9;

    private bool animationDone;

    public required Text MessageLabel { get; set; }

    public required Animator Animator { get; set; }

    public required Engine.World.Camera Camera { get; set; }

    /// <summary>Whether its camera draws. It does not by default, because that costs a pass in every frame.</summary>
    public bool IsCameraOn
    {
        get => Camera.Object.IsActiveSelf;
        set
        {
            Camera.FieldOfView = Platform.World.MainCamera?.FieldOfView ?? Camera.FieldOfView;
            Camera.Object.SetActive(value);
        }
    }

    public FrameTask? PlayIn(string message, bool localPlayerWins)
    {
        MessageLabel.Value = message;
        return Play(localPlayerWins ? "play_in_blue" : "play_in_red");
    }

    public FrameTask? PlayOut() => Play("play_out");

    public void OnAnimationEnd() => animationDone = true;

    private FrameTask? Play(string trigger)
    {
        animationDone = !Animator.SetTrigger(trigger);
        return StartTask(UntilDone());
    }

    private IEnumerator UntilDone()
    {
        while (!animationDone)
        {
            yield return null;
        }
    }
}
