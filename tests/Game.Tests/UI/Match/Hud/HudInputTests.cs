/*
 * Checks how the match screen answers pointer and keys: what gets chosen, aimed, refused,
 * explained or sent. Each test builds its own HudFixture, posts input at the place of a control or
 * tile, lets time run and compares the tooltip, the aimed card, the texts on screen and the
 * commands raised by the client. The empty command list is the proof that a refused order never
 * left the game. Tests that look into a running action use Game.ClickAt, because ClickTile waits
 * until the board is at rest.
 */
using System.Globalization;
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Emotes;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Samples.Matches;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Match.Hud.Buttons;
using Fennow.Game.UI.Match.Hud.Tooltips;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.UI.Match.Hud;

public sealed class HudInputTests
{
    /// <summary>
    /// The sound is expected from the press itself, before the release and without further time,
    /// and the visual effect right after it.
    /// </summary>
    [Fact]
    public void A_pressed_order_is_seen_and_heard_in_the_next_frame()
    {
        using var hud = new HudFixture();
        var place = hud.PlaceOf(new Point(1, 3));
        hud.Game.Do(new PointerMoved(place));
        hud.Game.Run(seconds: 0.5);
        // Recording starts after the pointer has come to rest, so sounds of the hovering aren't
        // counted.
        var heard = hud.Game.Platform.RecordSounds();

        hud.Game.Do(new PointerPressed(place));
        Assert.Contains(heard, static file => file.Contains("tile_press", StringComparison.Ordinal));

        hud.Game.Do(new PointerReleased(place));
        hud.Game.Run();

        var press = hud.Game.Platform.Scenes.FindAll<VfxObject>().Single(static effect => effect.Object.Name == "FX_Press");
        Assert.Equal(1, press.Particles.Sum(static emitter => emitter.LiveCount));
    }

    /// <summary>
    /// Each cause is brought about either by the setup or by a change after the start, and some
    /// need both. The sentence must stand over its own button, stay on the screen, and go away
    /// after about two seconds.
    /// </summary>
    [ParallelTheory]
    [InlineData("poor", "spellCards1", "Not enough mana")]
    [InlineData("day", "spellCards3", "Only by night")]
    [InlineData("night", "spellCards3", "Only by day")]
    [InlineData("locked", "spellCards4", "Amnesia: forgotten for 1 of your turns")]
    [InlineData("SilenceStatus", "spellCards1", "Silenced: your hero can’t play cards")]
    [InlineData("acted", "minionButtons2", "Your hero has already acted")]
    [InlineData("StunStatus", "minionButtons2", "Stunned: your hero can’t summon")]
    [InlineData("acted", "abilityButton", "Your hero has already acted")]
    [InlineData("StunStatus", "abilityButton", "Stunned: your hero can’t use it")]
    [InlineData("held leap", "abilityButton", "Frozen: your hero can’t use it")]
    [InlineData("night", "abilityButton", "Only by day")]
    [InlineData("night ability", "abilityButton", "Only by night")]
    [InlineData("far", "abilityButton", "No target in range")]
    [InlineData("far", "spellCards1", "No target in range")]
    [InlineData("hidden", "spellCards1", "Out of sight")]
    [InlineData("their turn", "spellCards2", "Wait for your turn")]
    [InlineData("their turn", "minionButtons1", "Wait for your turn")]
    public void A_refusal_names_its_cause_on_its_button_and_nothing_is_sent(string cause, string button, string words)
    {
        // The causes are kept apart so that only one can be named. Ability 4 works by night only,
        // so by day it gives "Only by night", while "held leap" moves to night to leave the frost
        // as the reason. For "night" the third card is replaced by one that works only by day.
        using var hud = new HudFixture(setup => cause switch
        {
            "poor" => setup with { Mana = 1 },
            "night" => setup with { DayStep = 9, Deck = [.. setup.Deck.Take(2), new SpellId("InTheDarkOfDay01"), .. setup.Deck.Skip(3).Take(3)] },
            "held leap" => setup with { DayStep = 9, Ours = setup.Ours with { Abilities = [4] } },
            "night ability" => setup with { Ours = setup.Ours with { Abilities = [4] } },
            "hidden" => setup with { Ours = setup.Ours with { Start = new Point(2, 4) }, Theirs = setup.Theirs with { HirelingStart = new Point(4, 4) } },
            "far" => setup with { DayStep = 9, Ours = setup.Ours with { Abilities = [7], Start = new Point(0, 0) } },
            _ => setup,
        });
        // Causes not listed here, such as "poor" or "far", come from the setup alone.
        switch (cause)
        {
            case "locked":
                // Counts from 0, so this is the button spellCards4.
                hud.Practice.LockCard(3);
                break;
            case "acted":
                hud.Spend(hud.Hero, EPlayerActionType.Combat);
                break;
            case "their turn":
                hud.Practice.NextTurn();
                break;
            // For the first two the cause is itself the id of the status; "held leap" stands for
            // the frost.
            case "SilenceStatus" or "StunStatus" or "held leap":
                GamePlayEngine.Module<IStatusModule>().AddStatus(
                    new StatusInfoToAdd(hud.Hero, hud.Hero, new StatusDataId(cause == "held leap" ? "FreezeStatus" : cause)));
                break;
        }

        hud.Game.Run(seconds: 0.3);
        // The preparation may have raised commands of its own, which must not count against the
        // click.
        hud.Sent.Clear();
        hud.Click(button);
        hud.Game.Run(seconds: 1.9);

        var plate = hud.View.FloatingAlert.Plate.Bounds;
        Assert.Contains(words, hud.Game.Texts);
        // The plate may be shifted to stay on the screen, but it still has to reach over the
        // middle of its button.
        Assert.InRange(hud.PlaceOf(button).X, plate.Min.X, plate.Max.X);
        Assert.True(plate.Min.X >= 0 && plate.Max.X <= hud.Game.Platform.Screen.Width);
        Assert.Empty(hud.Sent);
        hud.Game.Run(seconds: 0.4);
        Assert.DoesNotContain(words, hud.Game.Texts);
    }

    /// <summary>
    /// Without a card the click means the hero's own blow. "Out of range" is for what lies too far
    /// away, and "No target here" for a tile within range that has nothing to hit. The sentence
    /// must not run over the edge of the screen.
    /// </summary>
    [ParallelTheory]
    [InlineData(null, 6, 3, "Out of range")]
    [InlineData("spellCards1", 6, 3, "Out of range")]
    [InlineData("spellCards1", 3, 2, "No target here")]
    [InlineData("spellCards2", 8, 0, "Out of range")]
    [InlineData("spellCards2", 1, 4, "No target here")]
    public void A_click_on_a_unit_or_a_tile_that_cannot_be_hit_says_why(string? card, int column, int row, string words)
    {
        using var hud = new HudFixture(static setup => setup with { Ours = setup.Ours with { Start = new Point(0, 2) } });
        if (card is not null)
        {
            hud.Click(card);
        }

        hud.Game.ClickAt(hud.PlaceOf(new Point(column, row)));
        hud.Game.Run(seconds: 0.6);

        List<Text> said = [];
        hud.View.FloatingTextContainer.Object.GetAll(said);
        var text = Assert.Single(said);
        var half = text.Measure(Axis.Horizontal).Preferred / 2;
        Assert.Equal(words, text.Value);
        // The centre keeps half the text's width from both edges, with 0.1 for rounding. A text of
        // 200 on a screen of 540 may be centred from 99.9 to 440.1.
        Assert.InRange(text.Area.Bounds.Center.X, half - 0.1f, hud.Game.Platform.Screen.Width - half + 0.1f);
        Assert.Empty(hud.Sent);
    }

    /// <summary>
    /// The hero first walks into the enemy's row, so distance is no longer the reason and only the
    /// obstacle between them remains.
    /// </summary>
    [Fact]
    public void A_click_on_an_enemy_in_range_behind_an_obstacle_says_that_the_hero_does_not_see_them()
    {
        using var hud = new HudFixture(static setup => setup with { Theirs = setup.Theirs with { HirelingStart = new Point(4, 4) } });
        hud.ClickTile(2, 4);
        // Walking there raised a command, which has to go before the check that the click raises
        // none.
        hud.Sent.Clear();

        hud.Game.ClickAt(hud.PlaceOf(new Point(4, 4)));
        hud.Game.Run(seconds: 0.6);

        Assert.Contains("Out of sight", hud.Game.Texts);
        Assert.Empty(hud.Sent);
    }

    /// <summary>
    /// The general sentence is for a unit that has simply used up its actions: with no status
    /// given, both are spent and there is nothing to name.
    /// </summary>
    [ParallelTheory]
    [InlineData("StunStatus", "Stunned: can’t act now")]
    [InlineData("HirelingSleepStatus", "Asleep: can’t act now")]
    [InlineData("", "Can’t act now")]
    public void A_click_on_a_unit_that_can_do_nothing_names_the_status_that_holds_it(string status, string words)
    {
        using var hud = new HudFixture();
        var start = PracticeSetup.Shipped.Ours.HirelingStart;
        // Fails if there is nobody or more than one on the tile, so the status can't go to the
        // wrong unit.
        var hireling = GamePlayEngine.Module<IGridModule>().GetEntitiesOnTile(PracticeMatch.TileAt(start)).Single();
        if (status.Length > 0)
        {
            GamePlayEngine.Module<IStatusModule>().AddStatus(new StatusInfoToAdd(hireling, hireling, new StatusDataId(status)));
            hud.Game.Run(seconds: 1.5);
        }
        else
        {
            hud.Spend(hireling, EPlayerActionType.MoveAndCombat);
        }

        hud.Game.ClickAt(hud.PlaceOf(start));
        hud.Game.Run(seconds: 0.3);

        Assert.Contains(words, hud.Game.Texts);
    }

    /// <summary>
    /// The click beside the board comes first, because the sentence of the second click would still
    /// be on the screen and spoil the check that nothing was said.
    /// </summary>
    [Fact]
    public void A_click_on_a_tile_tells_what_keeps_the_hero_from_going_there_and_one_beside_the_board_only_lets_them_go()
    {
        using var hud = new HudFixture();
        GamePlayEngine.Module<IStatusModule>().AddStatus(new StatusInfoToAdd(hud.Hero, hud.Hero, new StatusDataId("FreezeStatus")));
        hud.Game.Run(seconds: 1.5);
        // Starts with nothing chosen, so the click on the hero's tile below chooses the hero and
        // doesn't drop it.
        hud.Player.CancelChoice();

        hud.Game.ClickAt(hud.PlaceOf(PracticeSetup.Shipped.Ours.Start));
        hud.Game.ClickAt(hud.PlaceOf(new Point(1, 8)));
        hud.Game.Run(seconds: 0.3);
        Assert.False(hud.Player.SelectedEntity.IsValid);
        Assert.DoesNotContain("Frozen: can’t move now", hud.Game.Texts);

        hud.Game.ClickAt(hud.PlaceOf(PracticeSetup.Shipped.Ours.Start));
        hud.Game.ClickAt(hud.PlaceOf(new Point(1, 2)));
        hud.Game.Run(seconds: 0.3);

        Assert.Contains("Frozen: can’t move now", hud.Game.Texts);
    }

    /// <summary>
    /// Step 8 is the first of the night. With a reach of one, the hero could only strike from a
    /// tile that she guards, so there is no way to her that wouldn't be stopped.
    /// </summary>
    [Fact]
    public void By_night_a_click_on_Vorira_behind_her_guard_says_so_and_moves_nobody()
    {
        // She guards two tiles, and Rodezuzu's blow reaches one then.
        using var hud = new HudFixture(static setup => setup with
        {
            DayStep = 8,
            Theirs = setup.Theirs with { Hero = new EntityDefinitionId("VoriraDefinition"), Abilities = [1, 2], Start = new Point(5, 3), HirelingStart = new Point(8, 0) },
        });

        hud.Game.ClickAt(hud.PlaceOf(new Point(5, 3)));
        hud.Game.Run(seconds: 1.8); // A sentence stays until it has been read.

        Assert.Contains("A guard or trap would stop you", hud.Game.Texts);
        Assert.Empty(hud.Sent);
    }

    /// <summary>
    /// Resting only explains and never changes the aim. The End turn button has no tooltip, so its
    /// empty title also shows that the one before has gone. The last check finds that the hand can
    /// still be read in the opponent's turn.
    /// </summary>
    [Fact]
    public void A_resting_pointer_shows_tooltips_and_leaves_the_aimed_card_aimed()
    {
        using var hud = new HudFixture();
        hud.Click("spellCards2");

        foreach (var (button, title) in ((string, string)[])
            [("spellCards1", "Sun Bolt"), ("spellCards2", "Fireball"), ("minionButtons2", "Plush Bear"), ("abilityButton", "Sunbeam"), ("portrait", "Rodezuzu"), ("endTurnButton", "")])
        {
            hud.RestOn(button);
            Assert.Equal((title, "FireBall"), (hud.Tooltip, hud.Aimed));
        }

        Assert.Equal([false, true, false, false], hud.View.SpellCards.Select(static card => card.IsChosen));
        // A second click on the aimed card lets it go.
        hud.Click("spellCards2");
        Assert.Equal("", hud.Aimed);

        hud.Practice.NextTurn();
        hud.RestOn("spellCards4");
        Assert.Equal("Shield", hud.Tooltip);
    }

    /// <summary>
    /// The tooltip of a unit must lie below the board, and it gives way both to an aimed card and
    /// to an order.
    /// </summary>
    [Fact]
    public void A_pointer_that_rests_on_a_unit_shows_what_it_is_unless_a_card_is_aimed()
    {
        using var hud = new HudFixture();
        var (ours, theirs) = (PracticeSetup.Shipped.Ours, PracticeSetup.Shipped.Theirs);
        string RestOn(Point tile)
        {
            hud.Game.Do(new PointerMoved(hud.PlaceOf(tile)));
            hud.Game.Run(seconds: 0.5);
            Assert.True(hud.View.Object.GetInChildren<HudTooltip>() is not { } table || table.Area.Bounds.Max.Y < hud.PlaceOf(new Point(0, 0)).Y);
            return hud.Tooltip;
        }

        // The tiles are visited one after another as the comparison asks for them. The last one is
        // empty, so the potion's tooltip must have closed by then.
        Assert.Equal(["Rodezuzu", "Grumpy Gnome", "Dudi Zodar", "Rock Golem", "Health Potion", ""], ((Point[])[ours.Start, ours.HirelingStart, theirs.Start, theirs.HirelingStart, new(3, 1), new(8, 0)]).Select(RestOn));
        // The tooltips are closed by now but keep the text of the last hero and the last hireling
        // visited, which are the opponent's.
        Assert.Equal(("Lady of frost · Level 4", "Hireling · Level 3"), (hud.View.BoardHeroTooltip.TypeTxt.Value, hud.View.BoardMinionTooltip.TypeTxt.Value));

        hud.Click("spellCards2");
        Assert.Equal("", RestOn(theirs.HirelingStart));
        hud.Click("spellCards2");

        // An order is to be seen at once.
        foreach (var tile in (Point[])[theirs.HirelingStart, new(3, 1)])
        {
            Assert.NotEmpty(RestOn(tile));
            hud.Game.ClickAt(hud.PlaceOf(tile));
            hud.Game.Run(seconds: 0.5);
            Assert.Equal("", hud.Tooltip);
        }
    }

    /// <summary>
    /// A tooltip that appeared by itself under a resting pointer would surprise the player. The
    /// pointer is placed while the HUD is hidden, and when that returns nothing may open until the
    /// pointer moves, be it by one pixel.
    /// </summary>
    [Fact]
    public void What_comes_up_under_a_still_pointer_is_explained_only_once_that_moves()
    {
        using var hud = new HudFixture();
        hud.View.ToggleHudVisual(false);
        hud.RestOn("spellCards1");

        hud.View.ToggleHudVisual(true);
        hud.Game.Run(seconds: 1);
        Assert.Equal("", hud.Tooltip);

        hud.Game.Do(new PointerMoved(hud.PlaceOf("spellCards1") + Vector2.One));
        hud.Game.Run(seconds: 0.5);
        Assert.Equal("Sun Bolt", hud.Tooltip);
    }

    /// <summary>
    /// A close-up moves the board under the pointer, so a tile met there isn't the one below it
    /// afterwards. Covers a camera that is still on its way and one that has arrived.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_the_pointer_meets_in_a_close_up_is_neither_explained_nor_framed_when_the_camera_is_back(bool isOnTheWay)
    {
        using var hud = new HudFixture();
        var (camera, tile) = (hud.Game.Platform.World.MainCamera!, new Point(3, 3));
        hud.Click("minionButtons2");
        hud.Game.ClickAt(hud.PlaceOf(tile));
        hud.Game.RunUntil(() => camera.ShowsCloseUp && camera.IsUnderWay == isOnTheWay);

        // The place is worked out again, because the camera has moved since the click and the tile
        // is now elsewhere on the screen.
        hud.Game.Do(new PointerMoved(hud.PlaceOf(tile)));
        hud.Game.RunUntil(() => !camera.ShowsCloseUp);

        Assert.Equal(("", false), (hud.Tooltip, hud.Game.Platform.Scenes.FindAll<TileCursor>().Single().Frame.IsActive));
    }

    /// <summary>
    /// The bar of the unit behind overlaps the hero's figure on the screen. The click must go to
    /// the bar and strike its unit.
    /// </summary>
    [Fact]
    public void A_click_on_a_life_bar_means_its_unit_though_the_hero_stands_before_it()
    {
        using var hud = new HudFixture(static setup => setup with { Theirs = setup.Theirs with { Start = new Point(2, 4) } });
        var platform = hud.Game.Platform;
        var bar = hud.BarOver(new Point(2, 4)).Health;
        var place = bar.Area.Bounds.Center;
        // Makes sure that the hero really is what the pointer would hit in the world at this
        // place; without the overlap the test would pass for nothing.
        Assert.Equal(hud.Hero, platform.Interface.Pointer.FindInWorld!(place)?.Target.GetInParents<EntityVisual>()?.Instance.Id);

        hud.Game.ClickAt(place);

        // A full bar has the value 1, so anything less means that the blow has landed.
        hud.Game.RunUntil(() => bar.Value < 1);
    }

    /// <summary>
    /// While the pointer rests on a target the bar shows the loss in place of the health. With 20
    /// before and 17 after, it must have said "−3". An empty card stands for the hero's blow.
    /// </summary>
    [ParallelTheory]
    [InlineData("", 3, 3)]
    [InlineData("spellCards1", 5, 3)]
    public void The_life_bar_tells_beforehand_what_a_blow_or_a_card_takes(string card, int column, int row)
    {
        using var hud = new HudFixture(static setup => setup with { Theirs = setup.Theirs with { HirelingStart = new Point(3, 3), Start = new Point(5, 3) } });
        var place = new Point(column, row);
        var bar = hud.BarOver(place);
        var before = int.Parse(bar.HealthTxt.Value, CultureInfo.InvariantCulture);
        if (card.Length > 0)
        {
            hud.Click(card);
        }

        hud.Game.Do(new PointerMoved(hud.PlaceOf(place)));
        hud.Game.Run();
        // Read before the click, since afterwards the same text holds the new health.
        var told = bar.HealthTxt.Value;
        hud.ClickTile(column, row);

        Assert.Equal((told, false), ($"−{before - int.Parse(bar.HealthTxt.Value, CultureInfo.InvariantCulture)}", bar.DamagePreview.Object.IsActive));
    }

    /// <summary>
    /// The note only warns: the card is still sent when it is played, and the note goes with it.
    /// The opponent is made steady beforehand, and the card under test takes the first slot of the
    /// hand.
    /// </summary>
    [ParallelTheory]
    [InlineData("HealingTouch01", 2, "Not hurt")]
    [InlineData("PullOfTheNewMoon01", 3, "Won’t move: no room")]
    [InlineData("DistantStun01", 3, "Not again so soon")]
    public void The_life_bar_tells_beforehand_what_a_card_would_not_do_and_it_may_be_played_all_the_same(string card, int column, string words)
    {
        using var hud = new HudFixture(setup => setup with { DayStep = 9, Deck = [new SpellId(card), .. setup.Deck.Skip(1)], Theirs = setup.Theirs with { Start = new Point(3, 3) } });
        var theirs = GamePlayEngine.Module<IEntityModule>().GetPlayerHero(LocalMatch.Second).Id;
        GamePlayEngine.Module<IStatusModule>().AddStatus(new StatusInfoToAdd(theirs, theirs, new StatusDataId("SteadyStatus")));
        var place = new Point(column, 3);
        var bar = hud.BarOver(place);
        hud.RestOn("spellCards1");
        hud.Click("spellCards1");

        hud.Game.Do(new PointerMoved(hud.PlaceOf(place)));
        hud.Game.Run();
        Assert.Equal(words, bar.NoteTxt.Value);

        hud.ClickTile(column, 3);
        Assert.Equal(("", new SpellId(card)), (bar.NoteTxt.Value, Assert.Single(hud.Sent.OfType<CastSpellCommandDto>()).spellId));
    }

    /// <summary>
    /// Holding reads and aims at once, and letting go on the same button drops both, unlike a
    /// click, which keeps the card aimed.
    /// </summary>
    [Fact]
    public void A_held_card_shows_its_range_until_it_is_let_go()
    {
        using var hud = new HudFixture();

        hud.Hold("spellCards1");
        Assert.Equal(("Sun Bolt", "SunBolt"), (hud.Tooltip, hud.Aimed));

        hud.Release();
        Assert.Equal(("", ""), (hud.Tooltip, hud.Aimed));
    }

    /// <summary>
    /// Choosing the hero outlasts the press, unlike the aim of a held card; only the tooltip
    /// closes.
    /// </summary>
    [Fact]
    public void A_held_portrait_chooses_the_hero_and_keeps_it_chosen()
    {
        using var hud = new HudFixture();
        // Chooses the hireling first, so that the press on the portrait has something to change.
        hud.Click("minionButtons1");
        Assert.NotEqual(hud.Hero, hud.Player.SelectedEntity);

        hud.Hold("portrait");
        Assert.Equal(("Rodezuzu", hud.Hero), (hud.Tooltip, hud.Player.SelectedEntity));

        hud.Release();
        Assert.Equal(("", hud.Hero), (hud.Tooltip, hud.Player.SelectedEntity));
    }

    /// <summary>
    /// Four ways to drop an aimed card: the card itself, another that can't be played by day, the
    /// portrait, and a tile out of reach. Each must leave the hero chosen, so that the next click
    /// on the board is an order again.
    /// </summary>
    [ParallelTheory]
    [InlineData("spellCards2")]
    [InlineData("spellCards3")]
    [InlineData("portrait")]
    [InlineData("a tile out of reach")]
    public void When_the_aiming_is_dropped_the_hero_takes_orders_again(string press)
    {
        using var hud = new HudFixture();
        hud.Click("spellCards2");

        // Only the case that means a tile is written with spaces; the others are names of
        // controls.
        if (press.Contains(' '))
        {
            hud.ClickTile(8, 0);
        }
        else
        {
            hud.Click(press);
        }

        Assert.Equal(("", hud.Hero), (hud.Aimed, hud.Player.SelectedEntity));
        Assert.Empty(hud.Sent);
    }

    /// <summary>
    /// These need no target, so a click uses them at once. Since a press could then cost a card by
    /// accident, a long one must only open the tooltip and send nothing on release.
    /// </summary>
    [ParallelTheory]
    [InlineData("spellCards1")]
    [InlineData("abilityButton")]
    public void What_aims_itself_is_only_read_by_a_long_press_and_used_by_a_click(string button)
    {
        // Turning the deck round and taking over the opponent's hero and cards puts such a card
        // first and gives the hero such an ability.
        using var hud = new HudFixture(static setup => setup with
        {
            Deck = [.. setup.Deck.Reverse()],
            Ours = setup.Theirs with { Start = new Point(4, 4), HirelingStart = setup.Ours.HirelingStart },
        });

        hud.Hold(button);
        Assert.NotEmpty(hud.Tooltip);
        hud.Release();
        hud.Game.Run(seconds: 0.5);
        Assert.Empty(hud.Sent);

        hud.Click(button);
        hud.Game.RunUntil(() => hud.Sent.Exists(static command => command is CastSpellCommandDto));
    }

    /// <summary>
    /// Summoning and casting raise the same command, so one check serves both. Without a tile the
    /// pointer is let go on the End turn button, which lies off the board.
    /// </summary>
    [ParallelTheory]
    [InlineData("spellCards2", 6, 3)]
    [InlineData("minionButtons2", 1, 4)]
    [InlineData("spellCards2", null, null)]
    public void What_is_pulled_onto_the_board_is_used_there_and_let_go_anywhere_else(string button, int? x, int? y)
    {
        using var hud = new HudFixture();
        var place = x is null ? hud.PlaceOf("endTurnButton") : hud.PlaceOf(new Point((int)x, (int)y!));
        hud.Game.Do(new PointerMoved(hud.PlaceOf(button)), new PointerPressed(hud.PlaceOf(button)), new PointerMoved(place));
        hud.Game.Run(seconds: 0.1);
        // Leaving the button with the pointer down already aims, before anything is let go.
        Assert.True(hud.Player.AimedSpell.IsValid);

        hud.Release();
        hud.Game.Run(seconds: 0.5);
        Assert.Equal(x is not null, hud.Sent.Exists(static command => command is CastSpellCommandDto));
        Assert.Equal("", hud.Aimed);
    }

    /// <summary>
    /// The press starts in the opponent's turn and is still held when the player's begins. The HUD
    /// takes orders by then, yet neither holding on nor letting go may aim the card.
    /// </summary>
    [Fact]
    public void A_press_that_began_before_the_turn_changed_does_nothing()
    {
        using var hud = new HudFixture();
        hud.Practice.NextTurn();
        hud.Game.Do(new PointerMoved(hud.PlaceOf("spellCards1")), new PointerPressed(hud.PlaceOf("spellCards1")));

        hud.Practice.NextTurn();
        hud.Game.Run(seconds: 0.6);
        Assert.Equal((true, ""), (hud.Player.Hud.IsEnabled, hud.Aimed));

        hud.Release();
        Assert.Equal("", hud.Aimed);
    }

    /// <summary>
    /// The press is remembered while the board is busy, and the chosen button shows it. Pressing a
    /// card or opening a prompt replaces it, so the turn doesn't end behind the player's back. In
    /// each case the button must be free again at the end.
    /// </summary>
    [ParallelTheory]
    [InlineData("nothing", true)]
    [InlineData("a card", false)]
    [InlineData("a lesson", false)]
    public void Pressed_while_an_action_plays_out_End_turn_counts_after_it_unless_something_comes_between(string then, bool endsTurn)
    {
        using var hud = new HudFixture();
        var button = hud.View.CharacterTurns.EndTurnButton;
        hud.Click("minionButtons2");
        // Doesn't wait for rest, so the summoning is still going on at the next press.
        hud.Game.ClickAt(hud.PlaceOf(new Point(1, 4)));
        hud.Game.Run(seconds: 0.5);
        Assert.False(hud.Player.Hud.IsEnabled);

        hud.Click("endTurnButton");
        Assert.True(button.IsChosen);
        switch (then)
        {
            case "a card":
                hud.Click("spellCards1");
                break;
            case "a lesson":
                GameEngine.Module<IUIModule>().ShowView(EScreen.TutorialBlockerPrompt, EViewLayer.Prompt);
                break;
        }

        hud.Game.Await(hud.Practice.UntilAtRest());
        hud.Game.Run(seconds: 0.5);
        Assert.Equal(endsTurn, hud.Sent.Exists(static command => command is EndTurnCommandDto));
        Assert.False(button.IsChosen);
    }

    /// <summary>
    /// The button is marked at once, but whether it may be used is judged only after the action. By
    /// then the summoning has used up the hero's action, so the ability is refused, while the card
    /// can still be aimed.
    /// </summary>
    [ParallelTheory]
    [InlineData("spellCards2", "FireBall", "")]
    [InlineData("abilityButton", "", "Your hero has already acted")]
    public void Pressed_while_an_action_plays_out_a_button_is_chosen_or_refused_after_it(string button, string aimed, string words)
    {
        using var hud = new HudFixture();
        hud.Click("minionButtons2");
        hud.Game.ClickAt(hud.PlaceOf(new Point(1, 3)));
        hud.Game.Run(seconds: 0.5);

        hud.Click(button);
        Assert.Equal((true, "", false), (hud.View.Object.Find(button)!.Get<HudButton>()!.IsChosen, hud.Aimed, hud.Game.Texts.Contains(words)));

        hud.Game.RunUntil(() => hud.Player.Hud.IsEnabled);
        hud.Game.Run(seconds: 0.1);
        Assert.Equal((aimed, words.Length > 0), (hud.Aimed, hud.Game.Texts.Contains(words)));
    }

    /// <summary>
    /// The second click falls into the end of the turn and the third into the change to the next
    /// own turn. If either were remembered, it would end a turn the player has hardly seen, so only
    /// the first may be sent.
    /// </summary>
    [Fact]
    public void A_press_on_End_turn_never_reaches_the_next_turn()
    {
        using var hud = new HudFixture();
        hud.Click("endTurnButton");
        hud.Click("endTurnButton");
        hud.Game.RunUntil(() => hud.Practice.Match.Turn == 1);

        hud.Practice.NextTurn();
        hud.Click("endTurnButton");
        hud.Game.Await(hud.Practice.UntilAtRest());
        hud.Game.Run(seconds: 0.5);

        Assert.False(hud.View.CharacterTurns.EndTurnButton.IsChosen);
        Assert.Single(hud.Sent, static command => command is EndTurnCommandDto);
    }

    /// <summary>
    /// Plays a whole turn without a pointer. Focusing a card opens its tooltip and Enter aims it,
    /// after which the arrows move the cursor on the board.
    /// </summary>
    [Fact]
    public void The_keys_read_a_card_play_it_on_the_board_and_end_the_turn()
    {
        using var hud = new HudFixture();
        var focus = hud.Game.Platform.Interface.Focus;

        hud.Type(Key.Tab, Key.Right);
        hud.Game.Run(seconds: 0.5);
        Assert.Equal(("Fireball", ""), (hud.Tooltip, hud.Aimed));

        hud.Type(Key.Enter);
        Assert.Equal(("", "FireBall"), (hud.Tooltip, hud.Aimed));

        // The cursor stands on the own portal.
        hud.Type([.. Enumerable.Repeat(Key.Right, 5), Key.Enter]);
        hud.Game.RunUntil(() => hud.Sent.Exists(static command => command is CastSpellCommandDto));
        hud.Game.Await(hud.Practice.UntilAtRest());

        hud.Type(Key.Tab, Key.Escape);
        // Escape gives the focus back to the board from wherever Tab has led.
        Assert.NotNull(focus.Selected?.Get<TileCursor>());

        // Eight steps from the board lead to End turn. A control added to or taken from the order
        // of focus changes this number.
        hud.Type([.. Enumerable.Repeat(Key.Tab, 8), Key.Enter]);
        hud.Game.RunUntil(() => hud.Practice.Match.Turn == 2);
        hud.Game.Run(seconds: 0.2);
        Assert.NotNull(focus.Selected?.Get<TileCursor>());
    }

    /// <summary>
    /// Backing out must leave the question usable, so it is opened twice. A change of turn then
    /// closes it without an answer, which must not count as giving up.
    /// </summary>
    [Fact]
    public void Forfeiting_asks_first_and_the_question_goes_with_the_turn()
    {
        using var hud = new HudFixture();
        hud.Game.Click("forfeitButton");
        hud.Game.Click("Screens/ForfeitPrompt/playOn");
        hud.Game.Click("forfeitButton");
        hud.Game.RunUntil(() => hud.Game.Shows("Screens/ForfeitPrompt/message"));

        hud.Practice.NextTurn();
        hud.Game.Run(seconds: 0.6);
        Assert.False(hud.Game.Shows("Screens/ForfeitPrompt/message"));
        Assert.DoesNotContain(hud.Sent, static command => command is ForfeitGameDto);

        // The button is used again only once the HUD takes orders.
        hud.Game.RunUntil(() => hud.Player.Hud.IsEnabled);
        hud.Game.Click("forfeitButton");
        hud.Game.Click("Screens/ForfeitPrompt/forfeit");
        hud.Game.RunUntil(() => hud.Sent.Exists(static command => command is ForfeitGameDto));
    }

    /// <summary>
    /// The first request only asks, even in the opponent's turn. The second closes whether or not
    /// the question was answered with playing on, so nobody can be kept from leaving.
    /// </summary>
    [ParallelTheory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_the_window_in_a_match_asks_once_and_closes_the_second_time(bool isAnswered)
    {
        using var hud = new HudFixture();
        var application = hud.Game.Platform.Application;
        hud.Practice.NextTurn();

        Close();
        Assert.Equal((false, true), (application.IsQuitting, AsksToClose()));

        if (isAnswered)
        {
            hud.Game.Click("Screens/ForfeitPrompt/playOn");
            hud.Game.Run(seconds: 0.6);
            Assert.False(AsksToClose());
        }

        Close();
        Assert.True(application.IsQuitting);

        bool AsksToClose() => hud.Game.Shows("Screens/ForfeitPrompt/closingMessage") && hud.Game.Shows("Screens/ForfeitPrompt/close");

        void Close()
        {
            // Posted to the platform so that it arrives while the game runs, as a request from the
            // window would.
            hud.Game.Platform.Answers.Post(application.Close);
            hud.Game.Run(seconds: 0.6);
        }
    }

    /// <summary>
    /// One press of Escape undoes one thing, the latest first: the menu closes and the card stays
    /// aimed, and only the next press drops it.
    /// </summary>
    [Fact]
    public void Escape_closes_the_menu_of_emotes_before_it_takes_back_what_is_aimed()
    {
        using var hud = new HudFixture();
        hud.Click("spellCards1");
        hud.Game.Click("menuButton");
        Assert.Equal(("SunBolt", true), (hud.Aimed, hud.Game.Shows("Emotes/Thanks")));

        hud.Type(Key.Escape);
        Assert.Equal(("SunBolt", false), (hud.Aimed, hud.Game.Shows("Emotes/Thanks")));

        hud.Type(Key.Escape);
        Assert.Equal("", hud.Aimed);
    }

    /// <summary>
    /// The first emote shows at once and the rest arrive while it is up. Only the last four of
    /// those may wait, so five names are seen in all.
    /// </summary>
    [Fact]
    public void An_emote_is_sent_from_the_menu_and_a_bubble_keeps_the_last_four_that_wait()
    {
        using var hud = new HudFixture();
        hud.Game.Click("menuButton");
        hud.Game.Click("Emotes/Thanks");
        hud.Game.Run(seconds: 0.3);
        Assert.Equal(new EmoteId("Thanks"), Assert.IsType<EmoteDto>(Assert.Single(hud.Sent)).id);
        Assert.False(hud.Game.Shows("Emotes/Thanks"));
        Assert.Equal("emotes/Thanks", hud.View.PlayerEmote.TextureItem.Get<Image>()!.Sprite);

        var emotes = GamePlayEngine.Module<IEmoteModule>();
        foreach (var emote in emotes.Emotes)
        {
            emotes.ShowEmote(LocalMatch.Second, emote.Id);
        }

        // Looks once a second for twelve seconds. The query runs only when the list is made below,
        // and must be read just once, since each pass would move the game on.
        var shown = Enumerable.Range(0, 12).Select(_ =>
        {
            hud.Game.Run(seconds: 1);
            return hud.View.OpponentEmote.TextureItem.Get<Image>()!.Sprite.Replace("emotes/", "");
        });
        // Distinct keeps the order of first appearance, so this checks the sequence as well.
        Assert.Equal(["Hello", "Thanks", "Wow", "Oops", "Thinking"], shown.Distinct().ToList());
    }
}
