using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Match.Hud;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Moves a card of the hand to its first place, where a later step can point at it.</summary>
public sealed class ForceFirstSpellCardTutorialStep : BaseTutorialStep
{
    public required SpellId FirstSpell { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        ControllerOf<HudScreenController>(EScreen.HudScreen)?.ForceFirstSpellCard(FirstSpell);
        yield break;
    }
}
