/*
 * Plays the match-up: both heroes strike, then a coin falls on the side of the player who begins.
 * OnReveal starts FlipCoin, which runs through both waits and then raises a flag that
 * IsCoinFlipOver reports. SetCoinFlip has to be called before the first wait ends, because the
 * side is read then.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Tasks;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.MatchUp;

/// <summary>The heroes strike together, and a coin tells who begins.</summary>
public sealed class MatchUpScreenView : VersusScreenView, IMatchUp
{
    private bool useBlueTeamAnimation;
    private bool isCoinFlipOver;

    public required Animator CoinFlipAnimator { get; set; }

    /// <summary>In seconds.</summary>
    public float IntroDuration { get; set; }

    /// <inheritdoc cref="IntroDuration"/>
    public float CoinFlipDuration { get; set; }

    [SoundName]
    public SoundId VersusSfx { get; set; } = SoundId.Invalid;

    [SoundName]
    public SoundId CoinFlipSfx { get; set; } = SoundId.Invalid;

    public void SetCoinFlip(bool doPlayerStart) => useBlueTeamAnimation = doPlayerStart;

    /// <summary>
    /// Turns true only after CoinFlipDuration has passed, so it can be polled to learn when the
    /// screen may go.
    /// </summary>
    public bool IsCoinFlipOver() => isCoinFlipOver;

    /// <summary>Called by the animation as the heroes meet.</summary>
    public void ShakeCamera()
    {
        InterfaceSounds.Play(VersusSfx);
        GamePlayEngine.Module<IScriptedSequenceModule>().Execute<ShakeCameraSequence>(static shake => shake.Init(new CameraShakeId("low")));
    }

    public override void OnReveal()
    {
        StartTask(FlipCoin());
        base.OnReveal();
    }

    private IEnumerator FlipCoin()
    {
        // Cleared on each reveal, or a second one would count as over from its start.
        isCoinFlipOver = false;
        VersusAnimator.SetTrigger("Strike");
        PlayerFigure.Play("attack");
        OpponentFigure.Play("attack");
        // Both waits run in real time, so a changed game speed does not stretch them.
        yield return new WaitForSeconds(IntroDuration, IsRealTime: true);
        CoinFlipAnimator.SetTrigger(useBlueTeamAnimation ? "Blue" : "Red");
        InterfaceSounds.Play(CoinFlipSfx);
        yield return new WaitForSeconds(CoinFlipDuration, IsRealTime: true);
        isCoinFlipOver = true;
    }
}
