using Fennow.Game.Match.Entities.Players;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Match.Hud.Buttons;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>The part of the HUD's controller that says what a press means: whether it counts now, later or not at all, and what the player hears of that.</summary>
internal sealed class HudPresses(HudScreenView view, HudEventListener hud)
{
    private static readonly SoundId pickSound = new("SFX_Card_Pick");
    private static readonly SoundId dropSound = new("SFX_Card_Drop");
    private static readonly SoundId refusalSound = new("SFX_Error");

    /// <summary>
    /// Has a press on the button carried out, now or when the player's own action is over; not if something has come before
    /// the button by then, such as a lesson.
    /// </summary>
    /// <param name="isChoice">Whether it may choose something. One that may not goes after what was tapped on the board.</param>
    /// <returns>False out of turn.</returns>
    public bool TakePress(UButton button, Action press, bool isChoice = false)
    {
        return isChoice ? hud.Press(CarryOut, source: button, isChoice) : hud.PressLast(CarryOut, source: button);

        void CarryOut()
        {
            if (!hud.IsPressLate || view.Platform.Interface.Focus.IsReachable(button.Object))
            {
                press();
            }
        }
    }

    /// <summary>Carries out a press, or keeps it until the action is over. It tells the player when it is not their turn.</summary>
    public void TakePress(HudButton button, Action press)
    {
        if (!TakePress(button, press, isChoice: true))
        {
            Answer(button, isChoice: false, Refusals.NotYourTurn);
        }
    }

    /// <summary>A button was pulled onto the board: as if it had been clicked, and then the place there.</summary>
    /// <param name="isAimed">Whether a click on the board is for the button's choice.</param>
    public void TakeDrop(HudButton button, Func<bool> isAimed)
    {
        var pointer = view.Platform.Interface.Pointer;
        if (!isAimed())
        {
            pointer.Click(button.Object);
        }

        // What was refused, or aims itself, leaves nothing for the board.
        if (hud.IsKept(button) || (hud.IsEnabled && isAimed()))
        {
            pointer.ClickHere();
        }
    }

    /// <summary>Lets the player hear and see what came of a press.</summary>
    /// <param name="isChoice">Whether it chose something; otherwise it let something go.</param>
    /// <param name="refusal">The term of the reason why it could not.</param>
    /// <param name="parameters">Of that term.</param>
    public void Answer(HudButton button, bool isChoice, string? refusal = null, params (string Name, object? Value)[] parameters)
    {
        InterfaceSounds.Play(refusal is not null ? refusalSound : isChoice ? pickSound : dropSound);
        if (refusal is not null)
        {
            button.Shake();
            view.FloatingAlert.DisplayAlert(button.AlertPlace ?? button.Area, refusal, parameters);
            return;
        }

        view.FloatingAlert.Hide();
        if (isChoice)
        {
            // What is chosen is aimed next, so the keys go on at the board.
            view.Platform.Interface.Focus.Select(null);
        }
    }
}
