using System.Numerics;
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
    [InlineData(0.2f, false)]
    [InlineData(0.3f, true)]
    public void A_hit_lights_its_target_up_holds_both_figures_knocks_it_back_and_shakes_the_frame_when_it_is_heavy(float ofHealth, bool shakes)
    {
        var (striker, target) = (FigureOf("theirs"), FigureOf("ours"));
        var (time, place) = (striker.Animator.Layers[0].Time, target.Transform.Position);
        var health = match.Module<IStatsModule>().GetStatInfo(match.Entity("ours").StatsPackId, EStat.HitPoints).Max;

        Hit("ours", (int)(health * ofHealth), by: "theirs");
        Assert.Equal(("hurt", true), (target.Animator.State!.Name, target.Material.GetFloat(Material.Flash) > 0));
        match.Game.Run(seconds: 1 / 30d);
        Assert.Equal((time, 0f, place), (striker.Animator.Layers[0].Time, target.Animator.Layers[0].Time, target.Transform.Position));
        match.Game.Run(seconds: 1 / 30d);
        Assert.Equal(shakes, match.Game.Platform.World.MainCamera!.Shift.Length() > 0);

        match.Game.Run(frames: 3, seconds: 1 / 30d);
        Assert.InRange(Vector3.Distance(place, target.Transform.Position), 0.1f, 0.25f);
        match.Game.Run(frames: 30, seconds: 1 / 30d);
        Assert.Equal(("idle", 0f, place), (target.Animator.State!.Name, target.Material.GetFloat(Material.Flash), target.Transform.Position));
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

        match.Move("ours", "a1 b1").Settle();
        match.Attack("theirs", "ours").Settle();
        Hit("ours", 1, by: "theirs");
        match.SetHealth("theirs", 1).Cast("FireBall", on: "c1", level: 3).Settle();

        string[] expected =
            ["Vorira_move", "RukGolem_strike", "Vorira_hurt", "Vorira_castspell", "Vorira_killingblow", "RukGolem_death", "unit_Fall"];
        Assert.All(expected, sound => Assert.Contains(heard, file => file.Contains(sound)));
    }

    public void Dispose() => match.Dispose();

    private Figure FigureOf(string unit) => match.Module<IAnimationModule>().GetEntityAnimation(match.Id(unit))!.Object.Get<Figure>()!;

    private void Hit(string unit, int damage, string by) => match.Module<IEntityModule>().EntitySystem<ReceiveDamageEntitySystem>()
        .ReceiveDamage(new HitInfo { Source = match.Id(by), Target = match.Id(unit), Damage = damage, InstantKill = true });
}
