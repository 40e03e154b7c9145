/*
 * Fades one part of the bar towards the look its state asks for. Show sets the goal and restarts
 * the time, and Update then moves the alpha on by real frame time until the fade is over.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Hub.PlayerInfo;

/// <summary>One part of the top bar, which fades in, out or to grey by itself. Only a revealed one can be clicked.</summary>
public sealed class PlayerInfoAuxiliaryDisplay : Component, IUpdated
{
    private (float From, float To, float Seconds) fade;
    private float elapsed;

    public EPlayerInfoDisplay Info { get; set; }

    public EPlayerInfoDisplayState State { get; private set; } = EPlayerInfoDisplayState.Revealed;

    public CanvasGroup CanvasGroup => field ??= Object.Add<CanvasGroup>();

    public void Show(EPlayerInfoDisplayState state)
    {
        var (alpha, seconds) = state switch
        {
            EPlayerInfoDisplayState.Hidden => (0, 0.05f),
            EPlayerInfoDisplayState.GreyedOut => (0.1f, 0.35f),
            _ => (1f, 0.15f),
        };

        State = state;
        // Clicks are allowed or refused at once, without waiting for the fade to end.
        CanvasGroup.TakesPointer = state == EPlayerInfoDisplayState.Revealed;
        (fade, elapsed) = ((CanvasGroup.Alpha, alpha, seconds), 0);
        // While the component is not running, the whole duration is spent in one step, which lands
        // on the final alpha.
        if (!IsRunning)
        {
            Advance(seconds);
        }
    }

    public void Update()
    {
        if (elapsed < fade.Seconds)
        {
            Advance((float)Platform.Clock.RealFrameTime);
        }
    }

    /// <summary>
    /// Going grey from full alpha, 0.175 of 0.35 seconds is half the way: 0.55 between 1 and 0.1.
    /// </summary>
    private void Advance(float seconds)
    {
        elapsed += seconds;
        CanvasGroup.Alpha = elapsed < fade.Seconds ? float.Lerp(fade.From, fade.To, elapsed / fade.Seconds) : fade.To;
    }
}
