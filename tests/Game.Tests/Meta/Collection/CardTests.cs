/*
 * Checks the collection of cards in a running game: upgrades, the list of cards from the service,
 * and card names. A test changes the player's data through Give or prepares an answer in the
 * proxy, calls the card module, and compares its state with the requests that were made.
 * AssertInStep closes the upgrade tests, whether the upgrade went through or not.
 */
using Fennow.Engine;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Meta.Collection;

public sealed class CardTests : IDisposable
{
    /// <summary>
    /// The costs are fixed here so that the numbers in the tests can be worked out. A rare card at
    /// level 3 needs copies[3] = 6 and 20 × 7² = 980 gold, so the squared level is 7, not 3.
    /// </summary>
    private readonly RunningGame game = RunningGame.InMenu("""{"cardLevels": {"goldPerSquaredLevel": 20, "copies": [0, 2, 4, 6, 10, 15, 20, 30, 40, 60, 80, 100, 130, 160, 200]}}""");

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The second and third rows each miss by one, a copy or a coin. In the last row 999 copies
    /// exceed every entry of the list, so it is the level of 12 that stops the upgrade.
    /// </summary>
    [Theory]
    [InlineData(3, 6, 980, true)]
    [InlineData(3, 5, 980, false)]
    [InlineData(3, 6, 979, false)]
    [InlineData(12, 999, 99999, false)]
    public void A_rare_card_needs_the_copies_of_its_level_and_the_gold_of_a_higher_one(int level, int copies, int gold, bool isUpgraded)
    {
        game.Give(player =>
        {
            // An entry that the player already has is removed first, so that only the one with the
            // tested level and copies counts.
            player.Cards.RemoveAll(card => card.cardId == FireBall.Number());
            player.Cards.Add(new UserCardDto { cardId = FireBall.Number(), currentLevel = level, count = copies });
            player.Gold = gold;
        });
        Assert.Equal((isUpgraded ? 1 : 0, 0), (Cards.GetCardsToUpgradeCount(ESpellType.Card), Cards.GetCardsToUpgradeCount(ESpellType.Minion)));

        var upgrade = game.Finish(Cards.UpgradeCard(FireBall));

        // A refusal is no error: Success is false, Error stays null and no request goes out.
        Assert.Equal((isUpgraded, null), (upgrade.Success, upgrade.Error));
        Assert.Equal(isUpgraded, game.Proxy.Requests.Any(request => request.EndsWith("/level")));
        Assert.Equal(isUpgraded ? level + 1 : level, Cards.UpdateCard(Cards[FireBall]).SpellDefinition.Level);
        game.AssertInStep();
    }

    /// <summary>
    /// 204 is a success in HTTP but has no body; without data the upgrade counts as failed, just
    /// like a 500.
    /// </summary>
    [Theory]
    [InlineData(500)]
    [InlineData(204)]
    public void An_upgrade_that_brings_no_data_has_failed_and_changes_nothing(int status)
    {
        game.Give(player => player.AddCard(SunBolt.Number(), 9));
        game.ExpectsErrors = true;
        game.Proxy.Answer("/level", status);

        Assert.False(game.Finish(Cards.UpgradeCard(SunBolt)).Success);
        game.AssertInStep();
    }

    [Fact]
    public void The_services_list_says_which_cards_there_are_also_when_it_comes_again()
    {
        // The ids 503, 5 and 1 are RukGolem, Snowstorm and FireBall. The unknown 9999 must not
        // break the list, and although it is given tier 3 it does not appear there. Spells keep
        // the order of the answer.
        game.Proxy.Answer("/api/cards", 200, """{"cards": [{"id": 503, "tier": 1}, {"id": 5, "tier": 3}, {"id": 9999, "tier": 3}, {"id": 1, "tier": 1}]}""");

        game.Await(Cards.GetCards());

        Assert.Equal([Snowstorm, FireBall], Cards.SpellCardsIds);
        Assert.Equal([RukGolem], Cards.MinionCardsIds);
        Assert.Equal([Snowstorm], Cards.GetCardsForTier(3).Keys);
        Assert.Equal([true, true, false, true], Cards.Cards.Keys.Select(Cards.IsCardUnlocked));
        Assert.Equal((1, false), (Cards[Snowstorm].SpellDefinition.Level, Cards.CanUpdate(Snowstorm)));
    }

    [Fact]
    public void A_spell_that_is_no_card_is_named_in_the_games_log()
    {
        // The logged error is the wanted outcome here, so it is announced before the call.
        game.ExpectsErrors = true;

        Assert.Equal(SpellGroupId.Invalid, new SpellId("FireBall13").Card());

        Assert.Single(game.Log, static entry => entry.Level == LogLevel.Error && entry.Message.Contains("FireBall13"));
    }

    [Fact]
    public void Cards_have_names_for_logs_and_for_players()
    {
        var module = Assert.IsType<CardModule>(Cards);

        // A known spell loses the level at its end, one without a card gets a placeholder, and the
        // invalid id has a text of its own.
        Assert.Equal(
            ["FireBall", "no-card-name", "SpellId.Invalid"],
            new[] { new SpellId("FireBall03"), new SpellId("FireBall99"), SpellId.Invalid }.Select(CardModule.CardName));
        Assert.Equal("RukGolem", CardModule.CardName(new UserCardDto { cardId = 503, currentLevel = 2 }));
        Assert.Equal(game.Platform.Texts["Cards/FireBall/name"], module.CardName(new SpellId("FireBall03"), getLocalizedName: true));
    }
}
