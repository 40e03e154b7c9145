using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>The hireling's button. The other hireling will do as well.</summary>
public sealed class SelectSummonActionStep : HudActionStep
{
    /// <summary>One for each hireling.</summary>
    public required IReadOnlyList<ETutorialUiAnchor> HudFocus { get; init; }

    public override void OnSummonSelected(SpellId spell) => GoOn(isExpected: true);

    protected override IDisposable Point() => PointAt(HudFocus[Hud.GetSummonIndex(Info.SpellToCast)]);
}
