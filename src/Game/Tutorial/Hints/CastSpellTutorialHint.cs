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
        GameEngine.Platform.Log.Info($"CASTSPELL OnEventHintEvent={hintEvent} cooldown={CurrentCooldown}");
        return base.OnEventHintEvent(hintEvent);
    }

    protected override bool Applies()
    {
        var canCast = CanCastAnyCard();
        GameEngine.Platform.Log.Info($"CASTSPELL spell {(canCast ? "" : "NOT ")}ready!");
        return canCast;
    }
}
