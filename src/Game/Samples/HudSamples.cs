/*
 * Supplies samples of the match HUD and the forfeit prompt, each on a practice match that has
 * really begun. Most go through Stage, which starts the match, waits for the banner, lets an
 * action press, point or change the match, and then waits for the HUD to settle. Samples that need
 * another setup, the opponent's turn or more waits are coroutines of their own. The helpers at the
 * end act on the HUD through the pointer or on the board by tile, and work only while a match is
 * running.
 */
using System.Collections;
using Fennow.Engine.Input;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Emotes;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Samples.Matches;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Match.Hud;
using Fennow.Game.UI.Match.Hud.Buttons;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Samples;

/// <summary>The HUD in each of its states, and the forfeit prompt. Each stands on a match that can be played on.</summary>
internal sealed class HudSamples : ISampleList
{
    /// <summary>
    /// Goes into the setup as its DayStep, so the match begins at night rather than being moved
    /// there.
    /// </summary>
    private const int NightStep = 12;

    /// <summary>
    /// The lambdas find View and the modules only when they run, after the match has begun.
    /// Building this list starts no match.
    /// </summary>
    public IEnumerable<Sample> Samples =>
    [
        new ManagedSample(EScreen.HudScreen, static () => new PracticeMatch(PracticeSetup.Shipped).Begin()),
        new ManagedSample(EScreen.HudScreen, static () => OpponentPlays("Shield03", new Point(6, 3)), "their-turn"),
        new ManagedSample(EScreen.HudScreen, static () => OpponentPlays("FireTrap03", new Point(7, 1)), "hidden-card"),
        Hud("moving", static _ => PointAt(new Point(4, 2))),
        Hud("aiming", static _ =>
        {
            // The card is chosen before the pointer moves, so the tile is pointed at with that
            // card in hand.
            Press(View.SpellCards[1]);
            PointAt(new Point(5, 3));
        }),
        new ManagedSample(EScreen.HudScreen, AimInVain, "in-vain"),
        Hud("targets", static _ => Press(View.SpellCards[0])),
        Hud("attacking", static _ =>
        {
            // The first click only chooses the hero, which is in hand already.
            Tap(PracticeSetup.Shipped.Ours.Start);
            Tap(PracticeSetup.Shipped.Ours.Start);
        }),
        Hud("portal-in-reach", static _ =>
        {
            // Puts our hero on the tile numbered one below that of the other player's portal.
            PutHero(LocalMatch.First, PortalOf(LocalMatch.Second) - 1);

            // What it can do was worked out on the board as it was before.
            PracticeMatch.Player.CancelChoice();
            // Chooses the hero anew after the cancelled choice, so what it can do is worked out
            // from its new tile.
            Press(View.Player.Portrait);
        }),
        Hud("summoning", static _ =>
        {
            Press(View.MinionButtons[1]);
            PointAt(new Point(3, 3));
        }),
        Hud("refused", static match =>
        {
            // The mana is lowered first, so the press on the card meets a player who has only 1.
            match.Match.Room.SetMana(LocalMatch.First, 1);
            Press(View.SpellCards[0]);
        }),
        Hud("locked", static match =>
        {
            match.LockCard(1);
            match.LockCard(3);
            Press(View.SpellCards[3]);
        }),
        new ManagedSample(EScreen.HudScreen, static () => new PracticeMatch(PracticeSetup.Shipped with { DayStep = NightStep }).Begin(), "night"),
        Hud("hurry", static match => match.SetTimeLeft(10_500)),
        Hud("objectives", static _ =>
        {
            // Hides the rest of the HUD before the objectives make their entrance.
            View.ToggleHudVisual(false);
            View.Objectives.Intro();
        }),
        Hud("emotes", static _ =>
        {
            // Each player shows a different emote while the menu is open, so at least two emotes
            // must exist.
            var emotes = GamePlayEngine.Module<IEmoteModule>();
            emotes.ShowEmote(LocalMatch.First, emotes.Emotes[0].Id);
            emotes.ShowEmote(LocalMatch.Second, emotes.Emotes[1].Id);
            View.EmoteMenu.ToggleVisibility();
        }),
        Hud("card-tip", static _ => RestOn(View.SpellCards[1])),
        Hud("hireling-tip", static _ => RestOn(View.MinionButtons[0])),
        Hud("ability-tip", static _ => RestOn(View.AbilityButton)),
        Hud("enemy-tip", static _ => PointAt(PracticeSetup.Shipped.Theirs.HirelingStart)),
        Hud("hero-tip", static _ => RestOn(View.Opponent.Portrait)),
        Hud("thing-tip", static _ => PointAt(new Point(4, 3))),
        new ManagedSample(EScreen.HudScreen, ShowManyStatuses, "statuses"),
        new ManagedSample(EScreen.HudScreen, ShowHeldPortals, "portal"),
        new ManagedSample(EScreen.HudScreen, ReadStatuses, "status-tip"),
        new ManagedSample(EScreen.ForfeitPrompt, static () => Stage(static _ => View.OnForfeitButtonClick())),
        new ManagedSample(EScreen.ForfeitPrompt, static () => Stage(static _ => View.Platform.Application.Close()), "closing"),
    ];

    /// <summary>
    /// There is a HUD only once a match has begun, so this must not be read before Begin has
    /// finished.
    /// </summary>
    private static HudScreenView View => (HudScreenView)IHud.Current!;

    /// <summary>
    /// These waits count real time, so they take equally long whatever the speed of the game's
    /// clock.
    /// </summary>
    private static WaitForSeconds BannerGone => new(1, IsRealTime: true);

    private static WaitForSeconds StatusesAnnounced => new(2.5f, IsRealTime: true);

    private static WaitForSeconds Settled => new(0.6f, IsRealTime: true);

    private static ManagedSample Hud(string state, Action<PracticeMatch> stage) => new(EScreen.HudScreen, () => Stage(stage), state);

    /// <summary>
    /// The banner has to be gone before the action runs, and the last wait gives the HUD time to
    /// react to it. An action that needs a wait between its own steps cannot use this method.
    /// </summary>
    private static IEnumerator Stage(Action<PracticeMatch> stage)
    {
        var match = new PracticeMatch(PracticeSetup.Shipped);
        yield return match.Begin();
        yield return BannerGone;
        stage(match);
        yield return Settled;
    }

    /// <summary>A heal at somebody unhurt, at the edge of the window.</summary>
    private static IEnumerator AimInVain()
    {
        // The setup is copied with changes, so the shipped one stays as it is for other samples.
        // The deck holds only the heal, which makes it the first card, and hero and pointer share
        // one tile at column 0.
        var (setup, place) = (PracticeSetup.Shipped, new Point(0, 3));
        yield return new PracticeMatch(setup with { Deck = [new SpellId("HealingTouch04")], Ours = setup.Ours with { Start = place } }).Begin();
        yield return BannerGone;
        Press(View.SpellCards[0]);
        PointAt(place);
        yield return Settled;
    }

    private static IEnumerator OpponentPlays(string card, Point place)
    {
        var match = new PracticeMatch(PracticeSetup.Shipped);
        yield return match.Begin();
        // The turn has to pass before the opponent can play, and the banner that announces it has
        // to go before the card is played.
        match.NextTurn();
        yield return BannerGone;
        match.OpponentPlays(new SpellId(card), PracticeMatch.TileAt(place));
        yield return Settled;
    }

    private static IEnumerator ShowHeldPortals()
    {
        var match = new PracticeMatch(PracticeSetup.Shipped);
        yield return match.Begin();
        yield return BannerGone;
        // Both calls of Take run before Set does, so each hero already stands on the other's
        // portal when the property changes. The first entry says 1 turn and the second 2, to show
        // two different counts.
        match.Match.Client.Set(RoomProperties.PortalPosition, [Take(LocalMatch.First, LocalMatch.Second), Take(LocalMatch.Second, LocalMatch.First)]);
        // Starts the turn in the view alone, after the portals are set, and then waits out the
        // banner once more.
        View.StartPlayerTurn(isTutorialInProgress: false);
        yield return BannerGone;

        static PortalPosition Take(PlayerId owner, PlayerId visitor)
        {
            var tile = PortalOf(owner);
            PutHero(visitor, tile);
            return new PortalPosition { playerId = owner, tile = tile, turnStandingOn = owner == LocalMatch.First ? 1 : 2 };
        }
    }

    private static int PortalOf(PlayerId owner) => GamePlayEngine.Module<IMapModule>().GetPortalTileOf(GamePlayEngine.Module<IPlayerModule>().GetPlayerInfo(owner));

    /// <summary>
    /// Moves the hero without setting off what entering a tile would trigger, so only its place
    /// changes.
    /// </summary>
    private static void PutHero(PlayerId owner, int tile) => GamePlayEngine.Module<IBoardModule>().BoardSystem<TeleportEntityBoardSystem>()
        .Teleport(GamePlayEngine.Module<IEntityModule>().GetPlayerHero(owner).Id, tile, triggerOnTileEnter: false);

    /// <summary>Three units below each other with two statuses each, the pointer on the middle one, and a hero in hand with more than there is room for.</summary>
    private static IEnumerator ShowManyStatuses()
    {
        var match = new PracticeMatch(PracticeSetup.Shipped);
        yield return match.Begin();
        Add(GamePlayEngine.Module<IEntityModule>().GetPlayerHero(LocalMatch.First).Id, "BurnStatus", "SlowStatus", "SteadyStatus", "DizzyStatus");
        (string Unit, string[] Statuses)[] column =
            [("MadGnomeDefinition", ["BurnStatus", "SteadyStatus"]), ("SniperSkunkDefinition", ["SlowStatus", "BurnStatus"]), ("PlushDollDefinition", ["FreezeStatus", "DizzyStatus"])];
        // Rows 0 to 2 become the points (7, 1) to (7, 3), which is why the pointer at (7, 2) below
        // rests on the second unit.
        foreach (var (row, (definition, statuses)) in column.Index())
        {
            var unit = match.Match.Spawn(new EntityDefinitionId(definition), LocalMatch.Second, PracticeMatch.TileAt(new Point(7, row + 1)));
            // Each unit must have finished appearing before it is given statuses and the next one
            // is spawned.
            yield return match.UntilAtRest();
            Add(unit, statuses);
        }

        yield return StatusesAnnounced;
        PointAt(new Point(7, 2));
        yield return Settled;

        static void Add(EntityId unit, params string[] statuses) =>
            Array.ForEach(statuses, status => GamePlayEngine.Module<IStatusModule>().AddStatus(new StatusInfoToAdd(unit, unit, new StatusDataId(status))));
    }

    /// <summary>
    /// Puts three statuses on the opponent's hero and then points at its starting tile, where it
    /// still stands because no move has been made.
    /// </summary>
    private static IEnumerator ReadStatuses()
    {
        var match = new PracticeMatch(PracticeSetup.Shipped);
        yield return match.Begin();
        var hero = GamePlayEngine.Module<IEntityModule>().GetPlayerHero(LocalMatch.Second).Id;
        StatusDataId[] statuses = [new("WindedStatus"), new("OffBalanceStatus"), new("BacklashStatus01")];
        Array.ForEach(statuses, status => GamePlayEngine.Module<IStatusModule>().AddStatus(new StatusInfoToAdd(hero, hero, status)));
        yield return StatusesAnnounced;
        PointAt(PracticeSetup.Shipped.Theirs.Start);
        yield return Settled;
    }

    /// <summary>
    /// Clicks through the interface's pointer, so the button reacts as it would to a player.
    /// </summary>
    private static void Press(HudButton button) => button.Platform.Interface.Pointer.Click(button.Object);

    /// <summary>
    /// Goes to the one cursor of the board by tile, without a position on the screen. Exactly one
    /// such cursor must exist in the scenes.
    /// </summary>
    private static void Tap(Point place) => GameEngine.Platform.Scenes.FindAll<TileCursor>().Single().Tap(PracticeMatch.TileAt(place));

    /// <summary>
    /// Posts a movement to the input instead of clicking, so the button is hovered but not pressed.
    /// </summary>
    private static void RestOn(HudButton button) => button.Platform.Input.Post(new PointerMoved(button.Area.Bounds.Center));

    /// <summary>
    /// Reports the tile straight to the input module, so the result does not depend on where the
    /// camera shows that tile.
    /// </summary>
    private static void PointAt(Point place) => ((IInternalInputModule)GamePlayEngine.Module<IInputModule>()).ReportCursor(PracticeMatch.TileAt(place));
}
