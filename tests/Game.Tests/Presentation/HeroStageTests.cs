using System.Numerics;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Presentation;

public sealed class HeroStageTests : IDisposable
{
    private static readonly SkinId daySkin = new("voriraday");
    private static readonly SkinId nightSkin = new("herknight");

    private readonly RunningGame game = RunningGame.InMenu();

    private static IUIModelRendererModule Models => GameEngine.Module<IUIModelRendererModule>();

    private MainMenuHero3DStage Stage => game.Platform.Scenes.FindAll<MainMenuHero3DStage>().Single();

    private Camera Camera => Stage.Object.GetInChildren<Camera>(includeInactive: true)!;

    private Figure? Hero => game.Platform.Scenes.FindAll<Figure>(includeInactive: true).SingleOrDefault();

    private (bool Day, bool Night, bool Plain) Backgrounds => (Stage.DayBackground.IsActive, Stage.NightBackground.IsActive, Stage.PlainBackground.IsActive);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_hub_opens_with_the_players_hero_and_each_skin_brings_its_time_of_day()
    {
        Assert.StartsWith("rodezuzu", Hero?.Model);
        Assert.True(Hero!.IsRunning);

        Assert.Equal("herknight", Show(nightSkin).Model);
        Assert.Equal((false, true, false), Backgrounds);

        var hero = Show(daySkin);
        Assert.Equal((true, false, false), Backgrounds);
        Assert.True(Camera.Draws(hero.Object.Layer));
        Assert.Equal(Stage.GetCameraSetting(new EntityDefinitionId("VoriraDefinition")).Scale, hero.Transform.LocalScale);
        Assert.Equal(Vector3.One, Stage.GetCameraSetting(new EntityDefinitionId("RockDefinition")).Scale);
    }

    [Fact]
    public void A_hidden_model_is_kept_and_costs_no_camera_and_a_destroyed_one_is_loaded_again()
    {
        var hero = Show(daySkin, enableRendering: false);
        Assert.False(hero.IsRunning);
        Assert.DoesNotContain(Camera, game.Platform.World.Cameras);

        Models.EnableRendering();
        Assert.True(hero.IsRunning);
        Assert.Same(hero, Show(daySkin));

        Models.DisableRendering(destroyModel: true);
        Assert.Null(Hero);
        Assert.Equal((false, false, true), Backgrounds);
        Assert.NotSame(hero, Show(daySkin));
    }

    [Fact]
    public void A_skin_asked_for_while_another_loads_is_the_only_one_to_arrive()
    {
        Models.SetModel3D(daySkin, enableRendering: true);
        Models.SetModel3D(nightSkin, enableRendering: true);
        Assert.True(Stage.LoadingWrapper.IsActive);
        Assert.Equal((false, true, false), Backgrounds);

        game.Run(1);

        Assert.Equal("herknight", Hero?.Model);
        Assert.False(Stage.LoadingWrapper.IsActive);
    }

    [Fact]
    public void The_hero_stirs_every_ten_to_twenty_seconds_counted_from_its_own_arrival_and_in_several_ways()
    {
        game.Run(9);
        var animator = Show(daySkin).Animator;
        HashSet<string> moves = [];
        for (var breaks = 0; breaks < 20; breaks++)
        {
            var waited = 0.0;
            for (var isOver = false; !isOver || animator.State!.Name == FigureStateMachine.Idle; waited += 0.1)
            {
                Assert.True(waited < 20.5, "The hero stands still.");
                isOver |= animator.State!.Name == FigureStateMachine.Idle;
                game.Pass(TimeSpan.FromSeconds(0.1));
            }

            Assert.True(waited > 9.5, $"It stirs after {waited} s.");
            moves.Add(animator.State.Name);
        }

        Assert.Equal(["hop", "lookAbout", "wave"], moves.Order());
    }

    [Fact]
    public void Every_skin_stays_inside_the_cameras_viewport_and_at_rest_between_the_side_buttons()
    {
        var room = (game.Platform.Screen.Width / 2f) - HubDriver.MainHub.TierImage.Object.GetInParents<Control>()!.Area.Bounds.Max.X;
        var skins = Stage.CameraSettings.SelectMany(static hero => GameEngine.Module<IDatabasesModule>().Skins.GetSkinsForHeroEntityId(hero.EntityDefinition));
        Assert.NotEmpty(skins);
        Assert.All(skins, skin =>
        {
            var (hero, camera) = (Show(skin.Id), Camera);
            foreach (var (clip, time) in ((string, float)[])[("idle", 1.1f), ("wave", 0.6f), ("lookAbout", 1.1f), ("lookAbout", 2.5f), ("hop", 0.42f)])
            {
                var reach = ReachOf(hero, clip, time, camera);
                var widest = clip == "idle" ? room / camera.TextureSize.X : 0.5f;
                Assert.True(reach.X < widest && reach.Y < 0.5f, $"{skin.Id} reaches {reach} in \"{clip}\", beyond <{widest}, 0.5>: make it smaller in scenes/3dheroscreen.xml.");
            }
        });
    }

    [Fact]
    public void Every_skin_has_room_to_strike_to_cheer_and_to_grieve_before_and_after_a_match()
    {
        var view = game.Platform.Assets.Get<Template>("screens/match/versus/Heroes").Instantiate(game.Platform).GetInChildren<LiveHero>()!;
        Assert.All(GameEngine.Module<IDatabasesModule>().Skins.Keys, skin =>
        {
            view.Show(skin);
            game.Run(0.1);
            var hero = game.Platform.Scenes.FindAll<Figure>().Single(figure => figure.Object.Layer == view.Object.Layer);
            var camera = game.Platform.World.Cameras.Single(camera => camera.Draws(view.Object.Layer));
            foreach (var (clip, time) in ((string, float)[])[("idle", 1.1f), ("attack", 0.34f), ("win", 0.28f), ("win", 0.8f), ("beaten", 1.2f)])
            {
                var reach = ReachOf(hero, clip, time, camera);
                Assert.True(reach is { X: < 0.5f, Y: < 0.5f }, $"{skin} reaches {reach} in \"{clip}\", beyond <0.5, 0.5>: give scenes/stage/Portrait.xml more room.");
            }
        });
    }

    /// <summary>How far from the middle of the viewport its outermost corner is seen.</summary>
    private static Vector2 ReachOf(Figure hero, string clip, float time, Camera camera)
    {
        var pose = hero.Shown!.PoseAt(clip, time, hero.Transform.WorldMatrix);
        return hero.Shown.MeshAt(MeshDetail.Coarse).Vertices.Select(vertex => camera.WorldToViewport(Vector3.Transform(vertex.Position, pose[vertex.Bone])))
            .Aggregate(Vector2.Zero, static (most, seen) => Vector2.Max(most, Vector2.Abs(new Vector2(seen.X, seen.Y) - new Vector2(0.5f))));
    }

    private Figure Show(SkinId skin, bool enableRendering = true)
    {
        Models.SetModel3D(skin, enableRendering);
        game.RunUntil(() => Hero is not null);
        return Hero!;
    }
}
