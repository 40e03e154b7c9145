/*
 * Checks the widgets of the collection by what ends up on the screen. Part creates a fresh widget
 * from its template below the hub, the test feeds it data, and game.Run lets it animate and draw.
 * The results are then read as words, or through Drawn and Sprites from the list of drawn items,
 * so leftovers of earlier data are noticed even if the widget's own fields look right. The last
 * tests load a whole scene of sample cards to check readability and allocations.
 */
using Fennow.Engine.Localisation;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match.Entities;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Samples;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Collection;

public sealed class CardWidgetTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();

    /// <summary>
    /// The words are level, mana and copies. Below the highest level the copies stand against the
    /// number needed, "1/2"; at the highest there is nothing left to collect for, so 7 stands
    /// alone.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "Level 1|2|1/2", "Normal")]
    [InlineData(1, 2, "Level 1|2|2/2", "CanUpgrade")]
    [InlineData(int.MaxValue, 7, "Max|2|7", "Maxed")]
    public void A_card_shows_the_level_mana_and_copies_that_the_player_has(int level, int copies, string words, string look)
    {
        // The highest level depends on the rarity, so it is looked up, and int.MaxValue in the
        // data is cut down to it.
        var highest = GameEngine.Module<IGameBalancingModule>().GetMaxLevelForRarity(Cards[SunBolt].Rarity);
        game.Give(player =>
        {
            var owned = player.Cards.Single(static card => card.cardId == SunBolt.Number());
            (owned.currentLevel, owned.count) = (Math.Min(level, highest), copies);
        });
        var card = Part<CardWidget>("Card");
        card.ShowsCopies = true;

        // The visual data is built only after Give has changed the player, as it is made from the
        // card's current state.
        card.Show(CardVisualData.Of(Cards[SunBolt]));
        game.Run();

        Assert.Equal((words, look, false), (card.Words(), card.UpgradeBar.Animator.State?.Name, card.LevelUpSign.IsActive));
    }

    [Fact]
    public void A_card_that_is_used_again_keeps_nothing_of_the_one_before()
    {
        var card = Part<CardWidget>("Card");
        var night = Screens.VisualConfig.GetClockCycleEntry(EClockCycle.Night);
        // Night, lock, stack and level-up are switched on together, so that the next card has as
        // much as possible to clear away.
        card.Show(CardVisualData.Of(Cards[FireBall]) with { ClockCycleVisual = night, IsLocked = true, IsStack = true, IsLevelingUp = true });
        game.Run(0.1);
        // Superset allows further sprites here; the check of the second card compares the exact
        // list, because there anything extra is a leftover.
        Assert.Superset(new HashSet<string> { "spells/FireBall", "card-Rare", "mana-drop", "medal-night", "actions/upgrade" }, Sprites(card).ToHashSet());
        // A locked card is drawn without colour. The shift has to be back at None once an unlocked
        // card follows.
        Assert.All(Drawn(card), static item => Assert.Equal(0, item.Shift.Saturation));

        card.Show(CardVisualData.Of(Cards[RukGolem]));
        game.Run(0.1);

        game.Platform.Sprites.TryFind("hirelings/RukGolem", out var golem);
        Assert.Equal(["unit-ground", golem!.Name, "card-Common"], Sprites(card));
        Assert.All(Drawn(card), static item => Assert.Equal(ColorShift.None, item.Shift));
    }

    [Fact]
    public void The_bar_keeps_its_fill_without_a_total_and_its_state_while_it_is_hidden()
    {
        var bar = Part<CardUpgradeProgressBar>("CopiesBar");
        // The words take the first number and the fill takes totalRemoved: "13/10", but 2.5 / 10 =
        // 0.25.
        bar.UpdateCardProgress(13, totalRemoved: 2.5f, 10);
        Assert.Equal(("13/10", 0.25f), (bar.Words(), bar.BlueProgressImage.Value));

        bar.Object.SetActive(false);
        // A total of 0 gives no fraction, so the fill stays at 0.25 while the words change. The
        // state is set while the bar is inactive and has to show, as the jade fill, once the bar
        // is active again.
        bar.SetProgress(3, 0, ECardUpgradeState.CanUpgrade);
        game.Run();
        bar.Object.SetActive(true);
        game.Run();
        Assert.Equal(("3/0", 0.25f), (bar.Words(), bar.BlueProgressImage.Value));
        Assert.Contains("fill-jade", Sprites(bar));

        bar.UpdateCardProgress(3, totalRemoved: 1, 2);
        game.Run();
        // The exact list proves that the jade fill has gone again.
        Assert.Equal(["track", "fill-blue"], Sprites(bar));
    }

    [Fact]
    public void Stats_go_to_their_slots_and_stand_there_once_and_without_a_frame_when_day_and_night_are_alike()
    {
        var grid = Part<HeroStatsGrid>("Stats");
        var (health, damage) = (grid.StatSlots[0], grid.StatSlots[1]);

        // The slot follows from Stat, not from the place in the list: Damage comes first but goes
        // to the second slot. The next call brings only Health and leaves Damage standing.
        grid.SetStatsData([new() { Stat = ECharacterInfoType.Damage, DayValue = 8, NightValue = 11, DayUpgradeValue = 2, IsMainStat = true }]);
        grid.SetStatsData([new() { Stat = ECharacterInfoType.Health, DayValue = 90, NightValue = 90, Left = 70 }]);
        // Health has 90 by day and by night, so there is one value, "70/90" with what is left, and
        // no frame. Attack differs, 8 and 11, and shows both, with the upgrade of 2 between them.
        Assert.Equal([("Health|70/90", false, false, false), ("Attack|8|+2|11", true, true, true)], [Shown(health), Shown(damage)]);

        // Null, unlike a list that lacks a stat, resets the slots to 0 and hides their signs.
        grid.SetStatsData(null);
        Assert.Equal([("Health|0", false, false, false), ("Attack|0", false, false, false)], [Shown(health), Shown(damage)]);

        static (string, bool, bool, bool) Shown(HeroStatSlot slot) =>
            (slot.Words(), slot.Differences[0].IsActive, slot.HighlightedStat!.IsActive, slot.UpgradedStat!.IsActive);
    }

    [Fact]
    public void An_ability_keeps_the_sprites_that_it_is_not_given_but_no_other_abilitys_medal()
    {
        var slot = Part<HeroAbilitySlot>("Ability");
        slot.SetupAbility(new TextureId("abilities/OwlVision"), new TextureId("medal-night"), new TextureId("ability-ring-night"));
        // Three invalid ids change nothing.
        slot.SetupAbility(TextureId.Invalid, TextureId.Invalid, TextureId.Invalid);
        game.Run(0.1);
        Assert.Equal(["abilities/OwlVision", "ability-ring-night", "medal-night"], Sprites(slot));

        // With a new ability sprite the invalid medal id has another effect: the old medal
        // belonged to the previous ability and has to go.
        slot.SetupAbility(new TextureId("abilities/Hook"), TextureId.Invalid, new TextureId("portrait-ring"));
        game.Run(0.1);
        Assert.Equal(["abilities/Hook", "portrait-ring"], Sprites(slot));
    }

    [Fact]
    public void Cards_of_every_size_are_readable_in_every_language()
    {
        game.Platform.Scenes.Load("screens/samples/cards/Cards");
        var samples = game.Platform.Scenes.FindAll<SampleCard>();
        foreach (var language in Texts.Languages)
        {
            // The language is set before the samples are shown, so that their texts are filled in
            // the language being checked.
            game.Platform.Texts.Language = language;
            samples.ForEach(static sample => sample.Show(Screens.VisualConfig));
            game.Run();

            Readability.Check(samples[0].Object.GetInParents<Canvas>()!.Object);
        }

        // What counts is the size after scaling: a font of 52 on a card scaled to 0.5 just reaches
        // 26.
        Assert.All(samples, static sample => Assert.True(sample.Card.LevelTxt.FontSize * sample.Card.Transform.LocalScale.X >= 26));
    }

    [Fact]
    public void Cards_with_moving_signs_and_the_top_bar_allocate_nothing_in_an_idle_frame()
    {
        // The hub's timers and the pings of the connection have a test of their own.
        MainHub.Object.SetActive(false);
        game.Platform.Scenes.Load("screens/samples/cards/Cards");
        game.Platform.Scenes.FindAll<SampleCard>().ForEach(static sample => sample.Show(Screens.VisualConfig));
        // The signs and the top bar run for a while first, so that allocations of the first frames
        // are not measured.
        game.Run(7);
        var requests = game.Proxy.Requests.Count;

        var allocating = Enumerable.Range(0, 200).Count(_ => game.RunMeasuredFrame() > 0);

        game.Run();
        // Each request made in the meantime excuses two allocating frames; without requests the
        // limit is 0. The extra Run before it lets a request from the last measured frames be
        // counted.
        Assert.InRange(allocating, 0, 2 * (game.Proxy.Requests.Count - requests));
    }

    public void Dispose() => game.Dispose();

    private T Part<T>(string name)
        where T : Component => game.Platform.Assets.Get<Template>("screens/collection/" + name).Instantiate<T>(game.Platform, MainHub.Object);

    /// <summary>
    /// An item belongs to the widget if the T found among the parents of its source is this very
    /// one, which keeps out other widgets and the hub.
    /// </summary>
    private DrawItem[] Drawn<T>(T widget)
        where T : Component => [.. game.Platform.Interface.Drawing.Items.ToArray().Where(item => item.Source.Object.GetInParents<T>() == widget)];

    /// <summary>
    /// Texts are dropped, and the sprites keep the order in which they are drawn, which the exact
    /// comparisons rely on.
    /// </summary>
    private string[] Sprites<T>(T widget)
        where T : Component => [.. Drawn(widget).Select(static item => item.Source).OfType<Image>().Select(static image => image.Sprite)];
}
