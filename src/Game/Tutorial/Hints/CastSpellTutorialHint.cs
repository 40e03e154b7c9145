using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>A card in the hand can be cast.</summary>
public sealed class CastSpellTutorialHint : ReminderTutorialHint
{
    protected override ETutorialHintEvent Done => ETutorialHintEvent.CastSpell;

    protected override ETutorialStepAnalytic? Analytic => ETutorialStepAnalytic.CastASpellHintv2;

    protected override bool Applies() => CanCastAnyCard();
}
