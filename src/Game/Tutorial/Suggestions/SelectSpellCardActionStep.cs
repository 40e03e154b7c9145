using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>The card in the hand.</summary>
public sealed class SelectSpellCardActionStep : HudActionStep
{
    /// <summary>One for each place in the hand.</summary>
    public required IReadOnlyList<ETutorialUiAnchor> HudFocus { get; init; }

    public override void OnSpellCardSelected(SpellId spell) => GoOn(spell == Info.SpellToCast);

    protected override IDisposable Point() => PointAt(HudFocus[Hud.GetSpellCardIndex(Info.SpellToCast)]);
}
