using Fennow.Engine.Objects;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Flow;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.FloatingTexts;
using Fennow.Game.Presentation.LifeBars;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Server.Rooms.Plugins;

namespace Fennow.Game.Tests.Presentation;

public sealed class ExhibitionTests
{
    private const double CoarseFrame = 0.1, LongestMatch = 1800;

    [Fact]
    public void After_at_least_three_matches_on_as_many_maps_the_last_left_in_the_middle_of_its_kill_nothing_of_them_remains()
    {
        using var services = new RunningServices(roomsInMemory: true);
        services.Host.Services.Realtime.Context.Arrange = new ExhibitionPlans(services.Host.Services.Rules).Next;
        var player = new MatchDriver(services.AddPlayerInMenu());
        var platform = player.Game.Platform;
        HashSet<string> maps = [];
        var isInKill = false;

        player.Module<IGameFlowModule>().GameSetupComplete += () => maps.Add(player.Module<IMapModule>().SceneIdForCurrentTier.Name);
        player.Game.Await(Exhibition.Open());
        KillHeroSequence.Begin.AddListener(() => isInKill = maps.Count >= 3);
        for (var end = platform.Clock.RealTime + (3 * LongestMatch); !isInKill; player.Game.Pass(TimeSpan.FromSeconds(CoarseFrame)))
        {
            Assert.True(platform.Clock.RealTime < end, $"No kill comes after {string.Join(", ", maps)}.");
        }

        player.Game.Run(seconds: 0.5);
        GameEngine.Module<IAppTransitionModule>().GoToMenu();
        player.Game.RunUntil(() => player.IsInHub);
        player.Game.Run(seconds: 6);

        Assert.DoesNotContain(platform.Scenes.FindAll<Component>(), static part => part is VfxObject or LifeBar or FloatingTextItem or EntityVisual);
        Assert.False(player.Module<IScriptedSequenceModule>().IsKilling);
        Assert.Equal("music/Music_Menu.ogg", Assert.Single(platform.Sounds.Sources).Clip?.File);
    }
}
