/*
 * Checks what players see of a status: an effect on its owner, or a changed figure. The tests give
 * and take statuses through the StatusStories helpers and then inspect the objects below the
 * unit's instance in the scene. Because giving and taking change the one match in place, each look
 * has to be evaluated at its own moment, and the order of the expressions matters.
 */
using Fennow.Engine.Templates;
using Fennow.Engine.World;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Status.Effects.Visual;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Status;

public sealed class VisualStatusTests
{
    private static readonly VfxId ring = new("FX_SelectedCharacter");

    /// <summary>
    /// The three digits count the effects while the status lasts, right after it is taken, and 20
    /// frames of 0.1 s, so 2 s, later. A loop that lingers for 1.5 s therefore reads "1 1 0", and
    /// one that lingers for 0 s "1 0 0".
    /// </summary>
    [Theory]
    [InlineData(EvfxStatusEffectEvent.Loop, 0, "1 0 0")]
    [InlineData(EvfxStatusEffectEvent.Loop, 1.5f, "1 1 0")]
    [InlineData(EvfxStatusEffectEvent.OnApply, 0, "1 1 1")]
    [InlineData(EvfxStatusEffectEvent.OnRemove, 0, "0 1 1")]
    public void An_effect_shows_on_the_owner_during_its_status_or_at_its_end(EvfxStatusEffectEvent when, float lingers, string duringAfterAndLater)
    {
        using var match = StatusStories.Duel().Define("Halo", new VfxStatusEffectData
        {
            VfxId = ring,
            VfxStatusEvent = when,
            CustomTrigger = new VfxTrigger { Hook = EVfxTriggerHook.OnDamageReceived, DurationBeforeRemove = lingers },
        });

        // The tuple is evaluated from left to right, so the first count is made before Take runs.
        var (during, after) = (Shown(match.Give("theirs", "Halo")), Shown(match.Take("theirs", "Halo")));
        match.Game.Run(frames: 20, seconds: 0.1);

        Assert.Equal(duringAfterAndLater, $"{during} {after} {Shown(match)}");
    }

    [Fact]
    public void Flight_goggles_are_put_on_and_come_with_wings_while_they_last()
    {
        using var match = DrawnMatch.OnBoard("flat 3x3").Hero("ours", at: "a1", "Vorira").Hero("theirs", at: "c3").Begin();

        // The elements are evaluated in order on the same match. In the last pair the wings are
        // gone but the goggles stay on.
        Assert.Equal(
            [(false, false), (true, true), (false, true)],
            [Worn(match), Worn(match.Give("ours", "FlightGogglesStatus")), Worn(match.Take("ours", "FlightGogglesStatus"))]);

        static (bool Wings, bool Goggles) Worn(DrawnMatch now)
        {
            var visual = now.Module<IEntityModule>().GetEntityInstance(now.Id("ours"))!.Visual.Object;
            var figure = visual.GetInChildren<Figure>()!;
            // The determinant of a bone's matrix is its volume scale: about 1 at full size and
            // near 0 when the bone is shrunk away, so 0.5 separates worn from hidden goggles.
            return (visual.Find("Wings") is { IsActiveSelf: true }, figure.Pose()[figure.Shown!.Skeleton.NumberOf("goggles")].GetDeterminant() > 0.5f);
        }
    }

    [Fact]
    public void Each_day_look_of_the_hero_who_can_fly_has_wings()
    {
        using var match = DrawnMatch.OnBoard("flat 3x3");
        var looks = match.Definitions.Skins.GetSkinsForHeroEntityId(new EntityDefinitionId("VoriraDefinition")).Where(static skin => skin.ClockCycle == EClockCycle.Day);

        Assert.All(looks, skin => Assert.NotNull(match.Game.Platform.Assets.Get<Template>($"{skin.Prefab}").Instantiate(match.Game.Platform).Find("Wings")));
    }

    /// <summary>
    /// Disposed effects are left out, as they may still be found below the unit.
    /// </summary>
    private static int Shown(DrawnMatch match) =>
        match.Module<IEntityModule>().GetEntityInstance(match.Id("theirs"))!.GetComponentsInChildren<VfxObject>().Count(static vfx => vfx.VfxId == ring && !vfx.IsDisposed);
}
