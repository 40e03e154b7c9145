using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Flow.Ending;
using Fennow.Game.Match.Status;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.StartUp;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.Realtime;

namespace Fennow.Game.Tests.Match.Flow;

/// <summary>A whole game on the real rooms, from the click on "battle" to the hub again.</summary>
internal sealed class MatchDriver(PlayedGame game)
{
    /// <summary>Not for one in a window, which keeps its services to itself.</summary>
    public RunningGame Game => (RunningGame)game;

    public PlayedGame Played => game;

    public PlayerId Id => Module<IPlayerModule>().LocalPlayerId;

    /// <summary>The last turn that this game has begun.</summary>
    public int Turn => Module<IClockModule>().BegunTurn;

    /// <summary>Whether the game waits for its player's next action.</summary>
    public bool MayAct => Turn >= 0 && Module<IPlayerModule>().LocalController.Hud.IsEnabled;

    public bool IsInHub => game.Read(static () => !GamePlayEngine.IsEnabled
        && ((AppTransitionModule)GameEngine.Module<IAppTransitionModule>()).State == AppTransitionModule.ETransitionState.InMenu
        && GameEngine.Module<IUIModule>() is var ui && ui.IsViewRevealed(EScreen.MainHubScreen) && !ui.IsTransitioning());

    public bool ShowsResult => game.Read(static () => GameEngine.Module<IUIModule>().IsViewRevealed(EScreen.ResultScreen)
        && GameEngine.Module<IAppTransitionModule>().IsInGame);

    public bool HasPopup => game.Read(static () => InfoPopup.PopupDisplayed);

    public Entity Hero => Module<IEntityModule>().GetPlayerHero(Id);

    public Entity EnemyHero => Module<IEntityModule>().GetPlayerHero(Module<IPlayerModule>().RemotePlayerId);

    /// <summary>Each unit with its tile and hit points.</summary>
    public string Units => string.Join("; ", Module<IEntityModule>().GetEntities(static piece => piece.IsUnit).Select(unit => $"{unit.Id} on {TileOf(unit)} with {HealthOf(unit)}"));

    /// <summary>Two games in the first turn of their match; the first one's.</summary>
    public static (MatchDriver First, MatchDriver Second) Duel(RunningServices services)
    {
        var (one, other) = Pair(services);
        return Begin(one, other);
    }

    /// <summary>Two games in their hubs.</summary>
    public static (MatchDriver One, MatchDriver Other) Pair(RunningServices services) =>
        (new(services.AddPlayerInMenu(seed: 1)), new(services.AddPlayerInMenu(seed: 2)));

    /// <summary>Both search, and find each other.</summary>
    public static (MatchDriver First, MatchDriver Second) Begin(MatchDriver one, MatchDriver other)
    {
        one.ClickBattle();
        other.ClickBattle();
        one.Game.RunUntil(() => one.Turn == 0 && other.Turn == 0 && (one.MayAct || other.MayAct));
        return one.MayAct ? (one, other) : (other, one);
    }

    /// <summary>Makes this game the current one.</summary>
    public T Module<T>()
        where T : class, IBaseGameplayModule
    {
        game.Platform.MakeCurrent();
        return GamePlayEngine.Module<T>();
    }

    public int TileOf(Entity unit) => Module<IGridModule>().GetEntityTile(unit.Id);

    public int HealthOf(Entity unit) => Module<IStatsModule>().GetStatValue(unit.StatsPackId, EStat.HitPoints);

    public void ClickBattle()
    {
        game.RunUntil(() => IsInHub);

        // The button has a twin for double gold and one for the training, all in the same place.
        game.ClickAt(game.Read(static () => TutorialAnchors.Of(EScreen.MainHubScreen, ETutorialUiAnchor.MainMenu_Battle)).Bounds.Center);
    }

    public void RunUntilMayAct() => game.RunUntil(() => MayAct);

    public void EndTurn() => Press(static hud => hud.PressEndTurn());

    public void Forfeit() => Press(static hud => hud.ConfirmForfeit());

    /// <summary>Sends the hero's attack on the other hero, from however far: the room does not look at ranges.</summary>
    public void Strike()
    {
        var attack = Module<IEntityModule>().GetEntityBasicAttack(Hero.Id, isRanged: false);
        Module<ICommandModule>().GetCommand<CastSpellEvent>().SendEvent(Id, ESpellType.Attack, Hero.Id, [TileOf(EnemyHero)], attack);
    }

    /// <summary>Strikes until the other hero is dead.</summary>
    public void KillEnemyHero()
    {
        while (EnemyHero.Exists && HealthOf(EnemyHero) > 0)
        {
            Strike();
            game.RunUntil(() => !EnemyHero.Exists || HealthOf(EnemyHero) <= 0 || GamePlayEngine.IsAtRest);
        }
    }

    /// <summary>Sends the hero there straight over the board, however far it is and whoever stands in the way.</summary>
    public void Go(int tile)
    {
        var grid = Module<IGridModule>();
        var (place, end) = (grid.IndexToGrid(TileOf(Hero)), grid.IndexToGrid(tile));
        List<int> way = [TileOf(Hero)];
        while (place != end)
        {
            place = new Point(place.x + Math.Sign(end.x - place.x), place.y + Math.Sign(end.y - place.y));
            way.Add(grid.GridToIndex(place));
        }

        Module<ICommandModule>().GetCommand<MoveEvent>().SendEvent(Id, Hero.Id, new TilePath([.. way]));
    }

    public void GoToEnemyPortal() => Go(Module<IMapModule>().GetPortalTileOf(Module<IPlayerModule>().GetRemotePlayerInfo()));

    /// <summary>Sets a unit on fire in this game alone.</summary>
    public void Burn(EntityId unit) => Module<IStatusModule>().AddStatus(new StatusInfoToAdd(unit, unit, new StatusDataId("BurnStatus")));

    public void RunUntilAtRest()
    {
        game.RunUntil(static () => GamePlayEngine.IsAtRest && !GamePlayEngine.IsResynching);
        game.Run(seconds: 0.2);
    }

    /// <summary>Lets a test change or drop the events that reach this game.</summary>
    public void Intercept(Func<BaseCommandDto, BaseCommandDto?> change) => Game.RoomLink.Tamper = message =>
        message is not ServiceMessage.GameEvent raised ? message
        : change(Serializer.DeserializeCommand(raised.Code, raised.Content).Value!) is { } command ? raised with { Content = Serializer.SerializeCommand(command) }
        : null;

    /// <summary>Waits for the popup of this title, and presses its button.</summary>
    public void Confirm(string title, string button = "ConfirmReconnectionFail")
    {
        game.RunUntil(() => game.Shows($"Screens/PopupPrompt/{title}"), $"the popup {title}");
        game.Click(button.Contains('/') ? button : $"Screens/PopupPrompt/{button}");
    }

    /// <summary>Waits for the hub. On the result screen it gives the rewards some seconds to come, and presses Done.</summary>
    public void LeaveMatch()
    {
        game.RunUntil(() => IsInHub || ShowsResult);
        if (ShowsResult)
        {
            var patienceEnds = game.Platform.Clock.RealTime + 3;
            game.RunUntil(() => Module<IGameResultModule>().EndGameResultReceived || game.Platform.Clock.RealTime >= patienceEnds);
            game.RunUntil(static () => !GameEngine.Module<IUIModule>().IsTransitioning());
            game.Click("doneButton");
            game.RunUntil(() => IsInHub);
        }
    }

    /// <summary>And sees that no popup is open there, and that the hub knows what the services hold.</summary>
    public void RunToHub()
    {
        LeaveMatch();
        game.Run(seconds: 0.5);
        Assert.False(HasPopup, game.ToString());
        var stored = Game.Stored;
        Assert.Equal(
            (stored.Matches.Trophies, stored.Gold, string.Join(' ', stored.Chests.Slots.Select(static slot => slot.subtype))),
            (GameEngine.Module<IAccountModule>().UserTrophies, GameEngine.Module<IInventoryModule>().SoftCurrency,
                string.Join(' ', GameEngine.Module<IChestModule>().GetAllNormalChest.Select(static slot => slot.subtype))));
    }

    private void Press(Action<HudEventListener> button)
    {
        RunUntilMayAct();
        button(Module<IPlayerModule>().LocalController.Hud);
        game.Run();
    }
}
