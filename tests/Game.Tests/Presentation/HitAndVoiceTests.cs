using Fennow.Engine.World;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Tests.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Presentation;

public sealed class HitAndVoiceTests : IDisposable
{
    private readonly DrawnMatch match = DrawnMatch.OnBoard("flat 5x1").Hero("ours", at: "a1", "Vorira").Hireling("theirs", at: "c1", "RukGolem").Begin();

    [Theory]
    [InlineData(69, false)]
    [InlineData(70, true)]
    public void A_hit_lights_its_target_up_holds_both_figures_and_shakes_the_frame_when_it_is_heavy(int damage, bool shakes)
    {
        var (striker, target) = (FigureOf("theirs"), FigureOf("ours"));
        var time = striker.Animator.Layers[0].Time;

        Hit("ours", damage, by: "theirs");
        Assert.Equal(("hurt", true), (target.Animator.State!.Name, target.Material.GetFloat(Material.Flash) > 0));
        match.Game.Run(seconds: 1 / 30d);
        Assert.Equal((time, 0f), (striker.Animator.Layers[0].Time, target.Animator.Layers[0].Time));
        match.Game.Run(seconds: 1 / 30d);
        Assert.Equal(shakes, match.Game.Platform.World.MainCamera!.Shift.Length() > 0);

        match.Game.Run(seconds: 1);
        Assert.Equal(("idle", 0f), (target.Animator.State!.Name, target.Material.GetFloat(Material.Flash)));
    }

    [Fact]
    public void A_hit_does_not_cut_a_blow_short()
    {
        match.Module<IAnimationModule>().PlayAnim(match.Id("ours"), new AnimId("Attack"));

        Hit("ours", 1, by: "theirs");

        Assert.Equal("attack", FigureOf("ours").Animator.State!.Name);
    }

    [Fact]
    public void Each_unit_has_its_own_voice_for_what_it_does_and_suffers()
    {
        var heard = match.Game.Platform.RecordSounds();

        match.Move("ours", "a1 b1").Attack("theirs", "ours").SetHealth("theirs", 1).Cast("FireBall", on: "c1", level: 3).Settle();

        string[] expected =
            ["Vorira_move", "RukGolem_castspell", "Vorira_hurt", "Vorira_castspell", "RukGolem_hurt", "Vorira_killingblow", "RukGolem_death", "unit_Fall"];
        Assert.All(expected, sound => Assert.Contains(heard, file => file.Contains(sound)));
    }

    public void Dispose() => match.Dispose();

    private Figure FigureOf(string unit) => match.Module<IAnimationModule>().GetEntityAnimation(match.Id(unit))!.Object.Get<Figure>()!;

    private void Hit(string unit, int damage, string by) => match.Module<IEntityModule>().EntitySystem<ReceiveDamageEntitySystem>()
        .ReceiveDamage(new HitInfo { Source = match.Id(by), Target = match.Id(unit), Damage = damage, InstantKill = true });
}
