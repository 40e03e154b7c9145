/*
 * Plays one side of a match by chance, through presses on the HUD and taps on tiles. Act gathers
 * what is on offer as weighted delegates, draws one, and draws again while a try returns false.
 * Cards, ability and summons go through Aim, which taps as long as the input module asks for a
 * tile; units go through Move or Attack, which select the unit and hand a goal to Order. The
 * engine modules are looked up statically, so Act has to run while the driver's game is the
 * current one.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Services.Settings;
using Fennow.Game.Tests.Match.Flow;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>
/// Stands in for a person. It chooses by chance among all that the HUD and the board offer at that moment, and presses and
/// taps as a person does. It likes a fight, so that matches come to an end.
/// </summary>
internal sealed class ScriptedPlayer
{
    /// <summary>The turn from which on it gives up.</summary>
    private const int LastTurn = 40;

    private readonly MatchDriver driver;
    private readonly Random random;
    /// <summary>
    /// The time on the clock before which Act does nothing. Hesitate sets it for a pause, Order to
    /// let a one-click order run out its timer.
    /// </summary>
    private double busyUntil;

    public ScriptedPlayer(MatchDriver driver, Random random)
    {
        (this.driver, this.random) = (driver, random);
        driver.Played.Read(GameEngine.Module<ISettingModule>).TileConfirmationSetting = random.Next(2) == 0;
    }

    private static HumanController Controller => GamePlayEngine.Module<IPlayerModule>().LocalController;

    private static IInputModule Input => GamePlayEngine.Module<IInputModule>();

    private static IGridModule GridModule => GamePlayEngine.Module<IGridModule>();

    private double Now => driver.Played.Platform.Clock.RealTime;

    /// <summary>Does one thing, if the game lets it.</summary>
    public void Act()
    {
        if (Now < busyUntil || !driver.MayAct || driver.HasPopup)
        {
            return;
        }

        if (driver.Turn >= LastTurn)
        {
            Controller.Hud.ConfirmForfeit();
            return;
        }

        // What turns out to have no target is dropped, and something else is chosen.
        var choices = Choices().SelectMany(static choice => Enumerable.Repeat(choice.Try, choice.Weight)).ToList();
        // A delegate stands in the list as often as its weight: with one unit and nothing else on
        // offer, an attack has 24 chances in 45. RemoveAll takes out its repeats together. The
        // list cannot run empty, because EndTurn and Hesitate return true.
        while (random.Pick(choices) is var choice && !choice())
        {
            choices.RemoveAll(other => other == choice);
        }
    }

    /// <summary>
    /// Lazy, so Act makes a list of it before it tries anything; otherwise a press could change a
    /// collection that is still being walked through.
    /// </summary>
    private IEnumerable<(int Weight, Func<bool> Try)> Choices()
    {
        var hud = Controller.Hud;
        yield return (4, EndTurn);
        yield return (1, Hesitate);

        foreach (var card in GamePlayEngine.Module<IInGameDeckModule>().ActiveCards)
        {
            yield return (12, () => Aim(() => hud.SelectCard(card.spellId)));
        }

        if (GamePlayEngine.Module<IInGameAbilityModule>().CanActivateAbility(driver.Id) == EUserActionError.None)
        {
            yield return (16, () => Aim(() => hud.SelectAbility()));
        }

        foreach (var (slot, summons) in GamePlayEngine.Module<IPlayerModule>().GetLocalPlayerInfo().Minions.Index())
        {
            if (GamePlayEngine.Module<IInGameHirelingsModule>().CanSummonHireling(driver.Id, summons) == EUserActionError.None)
            {
                yield return (8, () => Aim(() => hud.SelectMinion(slot)));
            }
        }

        foreach (var unit in GamePlayEngine.Module<IEntityModule>().GetEntities(piece => piece.IsUnit && piece.OwnerId == driver.Id))
        {
            var orders = new UnitOrders(unit);
            yield return (16, () => Move(orders));
            yield return (24, () => Attack(orders));
        }
    }

    private bool EndTurn()
    {
        Controller.Hud.PressEndTurn();
        return true;
    }

    /// <summary>Now and then until the turn's last moment, or beyond it.</summary>
    private bool Hesitate()
    {
        var clock = driver.Module<IClockModule>();
        var secondsLeft = (clock.EffectiveState.RemainingTime - clock.TimerEndingOffset) / 1000d;
        // One time in three the pause ends between 1.5 seconds before the turn runs out and 0.5
        // after it: with 20 seconds left, after 18.5 to 20.5. Otherwise it is shorter than a
        // second.
        busyUntil = Now + (random.Next(3) == 0 ? secondsLeft + 0.5 - (2 * random.NextDouble()) : random.NextDouble());
        return true;
    }

    /// <summary>
    /// Gives true if the HUD is disabled in the end, which counts as the order being accepted.
    /// </summary>
    private bool Aim(Action press)
    {
        PutDown();
        press();

        // A shove takes two tiles, and each may want a second tap.
        var tile = Grid.OffBoard;
        for (var taps = 0; taps < 4 && Controller.Hud.IsEnabled && Input.Choice is { } choice; taps++)
        {
            var offered = Tiles().Where(choice.AcceptsTile).ToList();
            if (offered.Count == 0)
            {
                break;
            }

            // A tile still on offer after its tap waits for confirmation and is tapped again;
            // otherwise the next one is drawn.
            tile = offered.Contains(tile) ? tile : random.Pick(offered);
            Tap(tile);
        }

        return !Controller.Hud.IsEnabled;
    }

    private bool Move(UnitOrders orders)
    {
        var free = FreeTiles(orders);
        if (free.Count == 0 || !Select(orders))
        {
            return false;
        }

        // On a dead line the match goes on after the enemy's hero has fallen.
        var enemy = driver.EnemyHero is { Exists: true } hero ? driver.TileOf(hero) : orders.Origin;
        // Half of the moves close in on the enemy's hero. Without one, the distance is measured
        // from the unit's own tile.
        var goal = random.Next(2) == 0 ? random.Pick(free) : free.MinBy(tile => GridModule.Pathfinder.GetDistanceBetweenTiles(tile, enemy));
        // Keeps the goal from being drawn as its own waypoint in Order.
        free.Remove(goal);
        Order(goal, free);
        return true;
    }

    private bool Attack(UnitOrders orders)
    {
        var targets = orders.Targets.ToList();
        if (targets.Count == 0 || !Select(orders))
        {
            return false;
        }

        Order(GridModule.GetEntityTile(random.Pick(targets)), FreeTiles(orders));
        return true;
    }

    private void Order(int goal, List<int> waypoints)
    {
        if (waypoints.Count > 0 && random.Next(5) == 0)
        {
            Tap(random.Pick(waypoints));
        }

        Tap(goal);
        if (Input.IsOneClickInput)
        {
            // One tap is enough here, and a further one before the timer ends would disturb the
            // order.
            busyUntil = Now + Input.TimeSelectionTimer + 0.2;
        }
        else
        {
            Tap(goal);
        }
    }

    private bool Select(UnitOrders orders)
    {
        PutDown();
        Tap(orders.Origin);
        return Controller.SelectedEntity == orders.Unit.Id;
    }

    private static void PutDown() => Controller.Hud.DeselectCard();

    private static List<int> FreeTiles(UnitOrders orders) =>
        [.. orders.Destinations.Where(static tile => ((IInternalInputModule)Input).UnitOn(tile) is null)];

    /// <summary>
    /// Relies on tiles being numbered from 0 without a gap, as it stops at the first number that is
    /// no tile.
    /// </summary>
    private static IEnumerable<int> Tiles() => Enumerable.InfiniteSequence(0, 1).TakeWhile(GridModule.IsTile);

    private void Tap(int tile) => driver.Played.Platform.Scenes.FindAll<TileCursor>().Single().Tap(tile);
}
