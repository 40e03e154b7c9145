/*
 * Checks what the match screen shows after the game's state has changed: cards, mana, pips, timer,
 * day clock, opponent's card, tooltips and portal notes. Most tests start a practice match through
 * HudFixture, change it by clicks or directly through a module, let game time run and then read
 * the view. The tests of the introduction and of lost connections run two games against each other
 * through RunningServices and MatchDriver instead. Time has to run between a change and its check,
 * since the view follows the state in later frames.
 */
using System.Globalization;
using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Status;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Presentation.LifeBars;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Match.Hud;
using Fennow.Game.UI.Match.Hud.Displays;
using Fennow.Game.UI.Match.Hud.Tooltips;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.UI.Match.Hud;

public sealed class HudDisplayTests
{
    /// <summary>
    /// Starts with four mana. Aiming the Fireball makes segments two to four glow, the three it
    /// will cost, and playing it leaves 4 - 3 = 1 lit. The new card takes the second slot and the
    /// others keep theirs.
    /// </summary>
    [Fact]
    public void A_played_card_is_replaced_in_its_own_place_and_its_cost_leaves_the_bar()
    {
        using var hud = new HudFixture();
        // The segments are collected once and read again after the play, so the counter has to
        // change these objects and not replace them.
        List<ManaSegment> bar = [];
        hud.View.ManaCounter.Object.GetAll(bar);
        Assert.Equal("SunBolt FireBall (MidnightSun) Shield", HudFixture.HandOf(hud.View));

        hud.Click("spellCards2");
        Assert.Equal([false, true, true, true, false], bar.Select(static segment => segment.Glow.IsActive));

        hud.ClickTile(5, 3);
        // With one mana left the whole hand is grey, the new card too.
        Assert.Equal("(SunBolt) (HealingTouch) (MidnightSun) (Shield)", HudFixture.HandOf(hud.View));
        Assert.Equal([true, false, false, false, false], bar.Select(static segment => segment.Lit.IsActive));
        Assert.DoesNotContain(hud.View.SpellCards, static card => card.IsChosen);
    }

    /// <summary>
    /// Follows one turn until nothing is left to do. The glow needs both: no unit with a useful
    /// action and no card that can be paid for. So it stays off while the two mana remain and comes
    /// on when they are taken away.
    /// </summary>
    [Fact]
    public void Pips_tell_who_can_still_act_and_the_button_glows_when_nobody_can()
    {
        using var hud = new HudFixture(static setup => setup with { Mana = 2 });
        // The hero comes first, then the two places for hirelings. The last is "-" as long as its
        // hireling has nothing to show.
        string Pips() => string.Join(" | ", hud.View.MinionActionPoint.Prepend(hud.View.HeroActionPoint).Select(HudFixture.PipsOf));
        Assert.Equal("move attack | move attack | -", Pips());

        hud.ClickTile(1, 2);
        Assert.Equal("attack | move attack | -", Pips());

        // Summoning uses up the hero's attack, so its pips are hidden, while the hireling on the
        // board keeps both of its own.
        hud.Click("minionButtons2");
        hud.ClickTile(1, 3);
        Assert.Equal("- | move attack | -", Pips());

        // The gnome's sword is left, but nobody is in its reach. There is mana for a card, also for one that is locked.
        hud.Click("minionButtons1");
        hud.ClickTile(2, 4);
        Assert.Equal(("- | attack | -", false), (Pips(), hud.EndTurnGlows));

        // The index counts from 0, so 3 locks the fourth card, as the padlocks show below.
        hud.Practice.LockCard(3);
        hud.Game.Run(seconds: 0.1);
        Assert.False(hud.EndTurnGlows);
        Assert.Equal([false, false, false, true], hud.View.SpellCards.Select(static card => card.Padlock.IsActive));

        // Takes the two mana of the setup away, which leaves no card to pay for.
        GamePlayEngine.Module<IManaModule>().AddMana(hud.Player.PlayerId, -2);
        hud.Game.Run(seconds: 0.1);
        Assert.True(hud.EndTurnGlows);

        hud.Click("endTurnButton");
        hud.Game.Run(seconds: 1.2);
        Assert.Equal("- | - | -", Pips());
        Assert.Single(hud.Game.Texts, "Opponent’s turn");
        Assert.False(hud.Game.Shows("End turn"));
    }

    /// <summary>
    /// The buttons follow the order of the setup's hirelings, so the rare one is expected first and
    /// the common one second. The colours come from the game's own visual config, so a new palette
    /// doesn't break the test.
    /// </summary>
    [Fact]
    public void Each_hireling_wears_the_colour_of_its_rarity()
    {
        using var hud = new HudFixture(static setup => setup with { Ours = setup.Ours with { Hirelings = [new SpellId("Snowman03"), new SpellId("PlushDoll03")] } });
        var looks = GameEngine.Module<IUIModule>().VisualConfig;

        Assert.Equal([looks.GetRarityEntry(ERarity.Rare)!.TextColor, looks.GetRarityEntry(ERarity.Common)!.TextColor], hud.View.MinionButtons.Select(static button => button.Frame.Color));
    }

    /// <summary>
    /// Checks the pips in the HUD and the boot on the life bar, which show the same thing in two
    /// places.
    /// </summary>
    [Fact]
    public void Who_is_too_slow_to_move_shows_no_boot()
    {
        using var hud = new HudFixture(static setup => setup with { Ours = setup.Ours with { Hirelings = [new SpellId("RukGolem01")] } });
        // The setup has just one hireling, so the first one found for this owner is the golem.
        var golem = GamePlayEngine.Module<IEntityModule>().GetEntitiesForOwner(hud.Player.PlayerId).Find(static unit => unit.Type == EEntityType.Hireling).Id;
        GamePlayEngine.Module<IStatusModule>().AddStatus(new StatusInfoToAdd(golem, golem, new StatusDataId("SlowStatus")));
        hud.Game.Run(seconds: 0.1);

        Assert.Equal("attack", HudFixture.PipsOf(hud.View.MinionActionPoint[0]));
        // Bars with an ally rim belong to the own hero and the golem. Sorting puts false before
        // true, so the order in which the scene lists them doesn't matter: one has no boot, the
        // other has.
        Assert.Equal([false, true], hud.Game.Platform.Scenes.FindAll<LifeBar>().Where(static bar => bar.AllyRim.IsActive).Select(static bar => bar.MovementObjAvailable.IsActive).Order());
    }

    /// <summary>
    /// It is still the player's turn when the clock locks, so the test tells "not now" apart from
    /// "not your turn": IsPlayerTurn stays true while the button can't be pressed and the hand and
    /// hireling buttons are tinted.
    /// </summary>
    [Fact]
    public void When_time_has_run_out_during_an_action_nothing_looks_as_if_it_could_be_pressed()
    {
        using var hud = new HudFixture();
        Assert.Equal((true, ColorShift.None), Look());

        // The shown time is what remains less TimerEndingOffset, in milliseconds, so this leaves
        // 0.7 seconds on the display. The click that follows starts an action which is still going
        // on when they are over.
        hud.Practice.SetTimeLeft(GamePlayEngine.Module<IClockModule>().TimerEndingOffset + 700);
        hud.Game.ClickAt(hud.PlaceOf(new Point(1, 4)));
        hud.Game.RunUntil(static () => GamePlayEngine.Module<IClockModule>().TimerLock);
        hud.Game.Run();
        Assert.Equal((true, false, ColorShift.NotNow), (hud.View.IsPlayerTurn, Look().Item1, Look().Item2));
        Assert.All(hud.View.MinionButtons, static button => Assert.Equal(ColorShift.NotNow, button.Tinted.Shift));

        (bool, ColorShift) Look() => (hud.View.CharacterTurns.EndTurnButton.Interactable, hud.View.Hand.Shift);
    }

    /// <summary>
    /// The number shown is the remaining time less the clock's ending offset, which is why 14,900
    /// milliseconds read as 10. The End turn button glows along with the warning, although the hero
    /// can still act.
    /// </summary>
    [Fact]
    public void The_timer_warns_from_six_seconds_and_allocates_only_for_a_new_second()
    {
        using var hud = new HudFixture();
        var timer = hud.View.Timer;
        hud.Game.Run(seconds: 2);

        hud.Practice.SetTimeLeft(14_900);
        hud.Game.Run(seconds: 0.2);
        // Thirty frames that stay within one shown second must allocate nothing at all. If the
        // number changed among them, its new text would count, so the time set above and the run
        // before this line belong together.
        Assert.Equal(0, Enumerable.Range(0, 30).Sum(_ => hud.Game.RunMeasuredFrame()));
        Assert.Equal(("10", false, false), (timer.TimerText.Value, timer.IsWarning, hud.EndTurnGlows));

        hud.Game.Run(seconds: 3.4);
        Assert.Equal(("6", true, true), (timer.WarningTimerText.Value, timer.WarningHighlight.IsActive, hud.EndTurnGlows));

        // Unlimited time must also take back a warning that is already on, with its glow.
        hud.View.ToggleInfiniteTimeVisual(true);
        hud.Game.Run(seconds: 0.1);
        Assert.Equal((false, false, false), (timer.TimerText.Object.IsActive, timer.WarningHighlight.IsActive, hud.EndTurnGlows));
    }

    /// <summary>
    /// Steps count from 0, so step 7 is the eighth and last of the day and gives eight day dots.
    /// One turn later night begins.
    /// </summary>
    [Fact]
    public void The_dots_count_the_day_and_nightfall_is_announced_and_turns_the_cards()
    {
        using var hud = new HudFixture(static setup => setup with { DayStep = 7 });
        var clock = hud.View.DayClock;
        Assert.Equal(("medal-day", 8), (clock.Medal.Sprite, clock.Dots.Count(static dot => dot.Sprite == "dot-day")));

        hud.Practice.NextTurn();
        hud.Game.Run(seconds: 0.5);

        Assert.Equal(("medal-night", 7), (clock.Medal.Sprite, clock.Dots.Count(static dot => dot.Sprite == "dot-off")));
        Assert.True(hud.Game.Shows("Night falls"));
        // MidnightSun loses its brackets because it can be played by night only. HandOf looks at
        // the shift of each card's face, not at that of the hand as a whole.
        Assert.Equal("SunBolt FireBall MidnightSun Shield", HudFixture.HandOf(hud.View));
    }

    /// <summary>
    /// Both players have to ask for a battle before a match begins. The HUD already counts as drawn
    /// during the introduction, so its transparency is what keeps it out of sight, and that is what
    /// is checked.
    /// </summary>
    [Fact]
    public void It_is_not_seen_before_the_introduction_has_ended()
    {
        using var services = new RunningServices();
        var (one, other) = MatchDriver.Pair(services);
        one.ClickBattle();
        other.ClickBattle();

        one.Game.RunUntil(static () => IHud.Current is HudScreenView { IsDrawn: true });

        Assert.Equal(0, HudFixture.ViewOf(one.Game).Visuals.Alpha);
    }

    /// <summary>
    /// The HUD fades out when a hero falls and decides afterwards whether to return. The result of
    /// the match is therefore set between the two waits: after the HUD has gone and before the
    /// fallen hero has been removed.
    /// </summary>
    [ParallelTheory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_the_fall_of_a_hero_it_comes_back_only_if_the_match_goes_on(bool isMatchOver)
    {
        using var hud = new HudFixture();
        var (entities, fallen) = (GamePlayEngine.Module<IEntityModule>(), GamePlayEngine.Module<IEntityModule>().GetPlayerHero(LocalMatch.Second));

        // Sets the hit points directly, so no blow or card is needed to bring the hero down.
        GamePlayEngine.Module<IStatsModule>().SetStatValue(fallen.StatsPackId, EStat.HitPoints, 0);
        hud.Game.RunUntil(() => hud.View.Visuals.Alpha == 0);
        hud.Practice.Match.Client.Set(RoomProperties.GameOver, new GameOver { isOver = isMatchOver });
        hud.Game.RunUntil(() => !entities.GetEntity(fallen.Id).Exists);

        Assert.Equal(isMatchOver ? 0 : 1, hud.View.Visuals.Alpha);
    }

    /// <summary>
    /// The digits at the end of an id are the card's level: Shield05 shows "Level 5", while
    /// Shield15 shows "Max" in place of a number. For the two secret cards both name and level are
    /// withheld, so neither gives them away. The column is where the opponent plays the card, in
    /// row 3.
    /// </summary>
    [ParallelTheory]
    [InlineData("Shield05", 6, "Shield", "Level 5")]
    [InlineData("Shield15", 6, "Shield", "Max")]
    [InlineData("DistantStun02", 2, "Far Thunder", "Level 2")]
    [InlineData("HeavyLegs02", 2, "Heavy Legs", "Level 2")]
    [InlineData("FireTrap03", 7, "A hidden card", "Level ?")]
    [InlineData("DeadlyGuard02", 6, "A hidden card", "Level ?")]
    public void The_opponents_card_is_shown_at_its_own_level_unless_it_is_a_secret(string card, int column, string name, string level)
    {
        using var hud = new HudFixture();
        hud.Practice.NextTurn();

        hud.Practice.OpponentPlays(new SpellId(card), PracticeMatch.TileAt(new Point(column, 3)));
        hud.Game.RunUntil(() => hud.View.OpponentCard.NameTxt.Object.IsActive);

        Assert.Equal((name, level), (hud.View.OpponentCard.NameTxt.Value, hud.View.OpponentCard.Card.LevelTxt.Value));
    }

    /// <summary>
    /// Covers an upright and a wide frame, since the card must stay below the board in both.
    /// </summary>
    [ParallelTheory]
    [InlineData(540, 960)]
    [InlineData(1440, 1080)]
    public void The_opponents_card_hides_no_tile_and_takes_effect_when_it_has_been_read(int width, int height)
    {
        using var hud = new HudFixture();
        hud.Game.Platform.Screen.Resize(width, height);
        hud.Practice.NextTurn();
        var stats = GamePlayEngine.Module<IStatsModule>();
        int Health() => stats.GetStatValue(GamePlayEngine.Module<IEntityModule>().GetEntity(hud.Hero).StatsPackId, EStat.HitPoints);
        var before = Health();

        hud.Practice.OpponentPlays(new SpellId("SunBolt04"), PracticeMatch.TileAt(PracticeSetup.Shipped.Ours.Start));
        hud.Game.RunUntil(() => hud.View.HasUnreadCard);
        var tile = hud.PlaceOf(new Point(0, 0));
        // Y grows upwards. Half the distance between rows 0 and 1 leads from the centre of the
        // tile to its lower edge, and the card's top must lie below that. With centres at 300 and
        // 360 the limit is 300 - 30 = 270.
        Assert.True(((RectTransform)hud.View.OpponentCard.Transform).Bounds.Max.Y < tile.Y - ((hud.PlaceOf(new Point(0, 1)).Y - tile.Y) / 2));

        // After 1.2 seconds the card is still unread and the hero unhurt. The damage comes only
        // once the reading has ended, so the flag must be off by the time the health drops.
        hud.Game.Run(seconds: 1.2);
        Assert.Equal((true, before), (hud.View.HasUnreadCard, Health()));
        hud.Game.RunUntil(() => Health() < before);
        Assert.False(hud.View.HasUnreadCard);
    }

    /// <summary>
    /// A press 0.1 seconds after the card appears is ignored, so one that was meant for something
    /// else can't dismiss it; half a second later the same press counts. When the same card is
    /// played again, it is done in under half a second without any press.
    /// </summary>
    [Fact]
    public void A_press_ends_the_reading_of_the_opponents_card_and_one_that_is_known_needs_hardly_any()
    {
        using var hud = new HudFixture();
        hud.Practice.NextTurn();
        Play();
        hud.Game.Run(seconds: 0.1);
        Press();
        Assert.True(hud.View.HasUnreadCard);

        hud.Game.Run(seconds: 0.5);
        Press();
        Assert.False(hud.View.HasUnreadCard);

        // Lets the first card take effect and go before it is played again.
        hud.Game.Run(seconds: 3);
        Play();
        hud.Game.Run(seconds: 0.5);
        Assert.False(hud.View.HasUnreadCard);

        void Play()
        {
            hud.Practice.OpponentPlays(new SpellId("SunBolt04"), PracticeMatch.TileAt(PracticeSetup.Shipped.Ours.Start));
            hud.Game.RunUntil(() => hud.View.OpponentCard.NameTxt.Object.IsActive);
        }

        void Press()
        {
            var place = hud.PlaceOf(new Point(4, 3));
            hud.Game.Platform.Input.Post(new PointerPressed(place));
            hud.Game.Platform.Input.Post(new PointerReleased(place));
            hud.Game.Run();
        }
    }

    /// <summary>
    /// Goes through the game's whole content in four languages and two frames, so a new card,
    /// ability or status is checked as soon as it is in the database. Text must be readable, stay
    /// inside its frame, and in a wide frame leave the board free.
    /// </summary>
    [ParallelTheory]
    [InlineData("en", 540, 960)]
    [InlineData("de", 540, 960)]
    [InlineData("fr", 540, 960)]
    [InlineData("es", 540, 960)]
    [InlineData("en", 1920, 1080)]
    [InlineData("de", 1920, 1080)]
    [InlineData("fr", 1920, 1080)]
    [InlineData("es", 1920, 1080)]
    public void Wide_names_and_the_text_of_every_card_and_ability_fit_and_in_a_wide_frame_beside_the_board(string language, int width, int height)
    {
        // W is among the widest letters, so sixteen of them test the plates harder than usual
        // names do.
        var wide = new string('W', 16);
        using var hud = new HudFixture(setup => setup with { Ours = setup.Ours with { Name = wide, Clan = wide } }, language);
        hud.Game.Platform.Screen.Resize(width, height);
        hud.Game.Run(seconds: 0.1);
        var (view, cards, heroes) = (hud.View, GameEngine.Module<ICardModule>(), GameEngine.Module<IHeroModule>());
        Readability.Check(view.Player.Object);

        foreach (var id in cards.SpellCardsIds)
        {
            view.SpellTooltip.SetupSpellData(FirstLevel(id), hud.Hero);
            CheckTooltip(view.SpellTooltip);
            foreach (var stat in view.SpellTooltip.Stats.Where(static stat => stat.Object.IsActive))
            {
                // The name of a stat must end before the right edge of its row.
                Assert.True(stat.StatNameTxt.Area.Bounds.Max.X <= ((RectTransform)stat.Transform).Bounds.Max.X, stat.StatNameTxt.Value);
            }
        }

        foreach (var id in cards.MinionCardsIds)
        {
            view.MinionTooltip.SetupMinionData(FirstLevel(id));
            CheckTooltip(view.MinionTooltip);
        }

        // Heroes without a valid entity definition are left out, because their abilities are
        // looked up by it.
        foreach (var hero in heroes.Config.HeroesDefinition.Where(static hero => hero.EntityDefinitionId.IsValid))
        {
            foreach (var (_, ability) in GameEngine.Module<IDatabasesModule>().Abilities.GetAbilitiesforHero(hero.EntityDefinitionId))
            {
                view.AbilityTooltip.SetupAbilityData(ability);
                CheckTooltip(view.AbilityTooltip);
                view.PlayerHeroTooltip.SetupHeroData(hero, level: 30, ability);
                CheckTooltip(view.PlayerHeroTooltip);
            }
        }

        // As many as there is room for, so that each is read once.
        var statuses = GameEngine.Module<IDatabasesModule>().Status;
        foreach (var shown in statuses.Keys.Select(id => statuses[id]).Where(static status => status.StatusData.IconId.IsValid).DistinctBy(static status => status.StatusData.Title).Chunk(4))
        {
            var statusModule = GamePlayEngine.Module<IStatusModule>();
            Array.ForEach(shown, status => statusModule.AddStatus(new StatusInfoToAdd(hud.Hero, hud.Hero, status.StatusData.Id)));
            view.BoardMinionTooltip.ShowStatuses(GamePlayEngine.Module<IEntityModule>().GetEntity(hud.Hero));
            CheckTooltip(view.BoardMinionTooltip);
            // Without this the next four would be added to these, and the tooltip would have more
            // to show than it has room for.
            statusModule.RemoveAllStatusForOwner(hud.Hero);
        }

        var enemy = GamePlayEngine.Module<IEntityModule>().GetPlayerHero(LocalMatch.Second).Id;
        foreach (var id in cards.SpellCardsIds.Concat(cards.MinionCardsIds))
        {
            view.OpponentCard.OnSpellCast(FirstLevel(id).SpellId, enemy);
            hud.Game.Run();
            Readability.Check(view.OpponentCard.Object);
            // The description has to end above the card's lower edge. The id in the message names
            // the card that failed.
            Assert.True(view.OpponentCard.DescriptionTxt.Area.Bounds.Min.Y > ((RectTransform)view.OpponentCard.Transform).Bounds.Min.Y, $"{id}");
        }

        // The two turns show a lost opponent in different places: the header in the opponent's
        // turn, and a note of its own in the player's.
        view.StartOpponentTurn();
        hud.Game.Run();
        view.CharacterTurns.ShowOpponentAway(true);
        Readability.Check(view.CharacterTurns.OpponentTurnHeaderMessage);
        view.CharacterTurns.StartPlayerTurn(isTutorialInProgress: false);
        view.CharacterTurns.ShowOpponentAway(true);
        hud.Game.Run();
        Readability.Check(view.CharacterTurns.OpponentAwayNote);

        // Builds the card from the number of its group at level 1, as the id lists hold groups and
        // not single levels.
        static MatchCard FirstLevel(SpellGroupId id) => new(IdMapping.GetSpellId(id.Number(), 1));

        void CheckTooltip(HudTooltip tooltip)
        {
            // The tooltip must be shown and a frame run before its bounds and text can be
            // measured.
            view.ShowTooltip(tooltip, view.AbilityButton);
            hud.Game.Run();
            Readability.Check(tooltip.Object);
            var (bounds, left, right) = (tooltip.Area.Bounds, hud.PlaceOf(new Point(0, 0)).X, hud.PlaceOf(new Point(8, 0)).X);
            // Columns 0 and 8 lie eight tiles apart, so a sixteenth of that is half a tile. With
            // centres at 400 and 1200 it is 50, and a tooltip must end by 350 or begin at 1250.
            var halfTile = (right - left) / 16;
            Assert.True(bounds.Min.Y >= 0 && bounds.Max.Y <= height, tooltip.TitleTxt.Value);
            // In an upright frame the first condition is enough: there is no room beside the
            // board, so a tooltip may cover tiles.
            Assert.True(width < height || bounds.Max.X <= left - halfTile || bounds.Min.X >= right + halfTile, $"{tooltip.TitleTxt.Value} hides tiles.");
        }
    }

    /// <summary>
    /// Sets both portals as taken for one turn and then for two, as the notes can differ in wording
    /// and length. The maps differ too, so the last column is read from the grid and not assumed.
    /// </summary>
    [ParallelTheory]
    [InlineData("de", 540, 960, "SunnyMeadow")]
    [InlineData("de", 1440, 1080, "SunnyMeadow")]
    [InlineData("es", 1920, 1080, "FirstSteps")]
    public void The_notes_on_taken_portals_are_readable_and_hide_no_tile_and_nobody_on_one(string language, int width, int height, string map)
    {
        using var hud = new HudFixture(setup => setup with { Map = new MapId(map) }, language);
        hud.Game.Platform.Screen.Resize(width, height);
        foreach (var turns in (int[])[1, 2])
        {
            hud.Practice.Match.Client.Set(
                RoomProperties.PortalPosition,
                [new PortalPosition { playerId = LocalMatch.First, turnStandingOn = turns }, new PortalPosition { playerId = LocalMatch.Second, turnStandingOn = turns }]);
            // The room property alone is not enough here; the start of a turn is what brings the
            // notes up.
            hud.View.StartPlayerTurn(isTutorialInProgress: false);
            hud.Game.Run(seconds: 1.5);

            // In a wide frame they are as high as the portals.
            var last = GamePlayEngine.Module<IGridModule>().GetGridBounds().x - 1;
            var (left, right, far) = (hud.PlaceOf(new Point(0, 3)), hud.PlaceOf(new Point(last, 3)), hud.PlaceOf(new Point(0, 6)));
            // The distance between the outer columns over the number of steps. With nine columns
            // and centres at 100 and 900 it is 800 / 8 = 100.
            var tile = (right.X - left.X) / last;
            foreach (var note in (Animator[])[hud.View.OwnPortalNote, hud.View.EnemyPortalNote])
            {
                Readability.Check(note.Object);
                var bounds = ((RectTransform)note.Object.GetInChildren<Column>()!.Transform).Bounds;
                var isBeside = bounds.Max.X <= left.X - (tile / 2) || bounds.Min.X >= right.X + (tile / 2);
                // A note that isn't beside the board must begin 1.1 tiles above the centre of row
                // 6: half a tile to the edge, and the rest for whoever stands there.
                Assert.True(isBeside || bounds.Min.Y >= far.Y + (tile * 1.1f), $"{bounds} hides tiles.");
            }
        }
    }

    /// <summary>
    /// The second player is cut off, and the first either ends the turn meanwhile or doesn't. Once
    /// the link is back, the view is held against the state of both clients, so a wrong state that
    /// the second game merely repeats to itself would be noticed.
    /// </summary>
    [ParallelTheory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_reconnection_it_shows_the_turn_that_began_meanwhile_or_goes_on(bool missesTurnChange)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);

        second.Game.RoomLink.Cut();
        if (missesTurnChange)
        {
            first.EndTurn();
        }

        second.Game.Run(seconds: 3);
        second.Game.RoomLink.Mend();
        // The player may act only if the turn has passed to them, so the same flag tells when the
        // game has caught up in both cases.
        second.Game.RunUntil(() => !second.HasPopup && second.MayAct == missesTurnChange);
        second.RunUntilAtRest();
        second.Game.Run(seconds: 1.5);

        var view = HudFixture.ViewOf(second.Game);
        var (mana, clock) = (second.Module<IManaModule>(), first.Module<IClockModule>());
        var hand = second.Module<IInGameDeckModule>().ActiveCards.Select(static card => CardModule.CardName(card.spellId));
        // Both sides are sorted and the brackets removed, so only the cards count, not their order
        // or whether they are grey.
        Assert.Equal(hand.Order(), HudFixture.HandOf(view).Split([' ', '(', ')'], StringSplitOptions.RemoveEmptyEntries).Order());
        // The own mana is compared with what the first client holds for its opponent, which is
        // this player.
        Assert.Equal($"{first.Module<IManaModule>().OpponentMana} {mana.OpponentMana}", $"{view.ManaCounter.CounterTxt.Value} {view.Opponent.ManaNumberTxt.Value}");
        Assert.Equal(missesTurnChange ? "move attack" : "-", HudFixture.PipsOf(view.HeroActionPoint));
        Assert.Equal((missesTurnChange, !missesTurnChange), (second.Game.Shows("End turn"), second.Game.Shows("Opponent’s turn")));
        // The clock is the other client's. Milliseconds become seconds, and 1.2 allows for the
        // rounding to whole seconds and for a small lag between the games.
        Assert.Equal((clock.EffectiveState.RemainingTime - clock.TimerEndingOffset) / 1000d, int.Parse(view.Timer.TimerText.Value, CultureInfo.InvariantCulture), 1.2);
    }

    /// <summary>
    /// The notice takes the place of the usual header, so each check asks for one and against the
    /// other. The cut comes well after the turn has begun, when the ordinary header is known to be
    /// up.
    /// </summary>
    [Fact]
    public void While_the_opponent_is_cut_off_in_their_turn_it_says_so_until_they_are_back()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        first.EndTurn();
        second.RunUntilMayAct();
        first.Game.Run(seconds: 9);
        Assert.True(first.Game.Shows("Opponent’s turn"));

        second.Game.RoomLink.CutSilently();
        first.Game.Run(seconds: 12);
        Assert.Equal((true, false), (first.Game.Shows("Opponent is reconnecting"), first.Game.Shows("Opponent’s turn")));

        second.Game.RoomLink.Mend();
        second.Game.RunUntil(() => !second.HasPopup);
        first.Game.Run(seconds: 0.5);
        Assert.Equal((false, true), (first.Game.Shows("Opponent is reconnecting"), first.Game.Shows("Opponent’s turn")));
    }

    /// <summary>
    /// The hero moves before the cut, so a game that came back with a fresh turn would show "move
    /// attack" again and fail.
    /// </summary>
    [Fact]
    public void After_a_cut_in_the_own_turn_what_was_spent_stays_spent_and_the_rest_can_be_played()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        var (game, view) = (first.Game, HudFixture.ViewOf(first.Game));
        // Hand, mana and pips in one string, so that before and after can be compared at once.
        string Shown() => $"{HudFixture.HandOf(view)}; {view.ManaCounter.CounterTxt.Value}; {HudFixture.PipsOf(view.HeroActionPoint)}";
        // One world unit to the right of the hero, which is where it is sent.
        var step = first.Module<IGridModule>().IndexToWorld(first.TileOf(first.Hero)) + Vector3.UnitX;
        game.Run(seconds: 1);
        game.ClickAt(game.Platform.World.MainCamera!.WorldToScreen(step).AsVector2());
        game.Run(seconds: 2);
        var before = Shown();
        // Makes sure that the move has counted before the link is cut; otherwise the comparison
        // below would prove nothing.
        Assert.EndsWith("; attack", before);

        game.RoomLink.Cut();
        game.Run(seconds: 3);
        game.RoomLink.Mend();
        game.RunUntil(() => !first.HasPopup && first.MayAct);
        first.RunUntilAtRest();
        game.Run(seconds: 1.5);

        var clock = second.Module<IClockModule>();
        Assert.Equal((before, second.Units), (Shown(), first.Units));
        Assert.Equal((true, false), (game.Shows("End turn"), game.Shows("Opponent’s turn")));
        Assert.Equal((clock.EffectiveState.RemainingTime - clock.TimerEndingOffset) / 1000d, int.Parse(view.Timer.TimerText.Value, CultureInfo.InvariantCulture), 1.2);
        // Looking right isn't enough: the button must still work, and the other player must get
        // the turn.
        game.ClickAt(view.CharacterTurns.EndTurnButton.Area.Bounds.Center);
        second.RunUntilMayAct();
    }
}
