/*
 * Points the arrow at the configured HUD anchor and takes any selected ability as the expected
 * one.
 */
namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>The ability's button.</summary>
public sealed class SelectAbilityActionStep : HudActionStep
{
    public required ETutorialUiAnchor HudFocus { get; init; }

    public override void OnAbilitySelected() => GoOn(isExpected: true);

    protected override IDisposable Point() => PointAt(HudFocus);
}
