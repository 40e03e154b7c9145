/*
 * Reminds the player to cast a card and logs its decisions on the way; the counting itself stays
 * in ReminderTutorialHint.
 */
using Fennow.Game.Core.Modules;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>A card in the hand can be cast.</summary>
public sealed class CastSpellTutorialHint : ReminderTutorialHint
{
    protected override ETutorialHintEvent Done => ETutorialHintEvent.CastSpell;

    protected override ETutorialStepAnalytic? Analytic => ETutorialStepAnalytic.CastASpellHintv2;

    public override int OnEventHintEvent(ETutorialHintEvent hintEvent)
    {
        // Logged before the base class handles the event, so the number is the cooldown before
        // this event changes it.
        Log($"OnEventHintEvent={hintEvent} cooldown={CurrentCooldown}");
        if (hintEvent is ETutorialHintEvent.TurnChange or ETutorialHintEvent.CastSpell)
        {
            Log(hintEvent == Done ? "ResetCooldown" : "Cooldown--");
        }

        return base.OnEventHintEvent(hintEvent);
    }

    protected override bool Applies()
    {
        // Reached only after the base class has matched the event and found the cooldown at zero
        // or below.
        Log("currentCooldown ready!");
        var canCast = CanCastAnyCard();
        Log(canCast ? "spell ready!" : "spell NOT ready!");
        return canCast;
    }

    private static void Log(string line) => GameEngine.Platform.Log.Info($"CASTSPELL {line}");
}
