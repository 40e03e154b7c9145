/*
 * Checks what the spell tab's card lists show as a player finds, sorts, upgrades and swaps cards,
 * switches presets or arrives from the hub's deck sheet. xUnit builds the class anew for each
 * test, so each one gets its own running game and a DeckDriver that presses the controls. Expected
 * values are worked out from the Cards, Inventory and Presets modules and compared with the views,
 * which is why the screens have to be at rest before they are read.
 */
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Tests.UI.Hub;
using static Fennow.Game.Tests.Meta.Collection.DeckBuilding.DeckDriver;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Collection.DeckBuilding;

public sealed class CardListTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu("""{"userLevels": {"experiencePerLevel": 50}}""");
    private readonly DeckDriver player;

    public CardListTests() => player = new DeckDriver(game);

    [Fact]
    public void A_card_that_is_not_found_only_tells_of_itself_and_moves_up_once_it_is()
    {
        player.OpenTab("Spells");
        // Counted from the inventory rather than fixed, so the test holds whatever cards the game
        // starts with.
        var found = Cards.SpellCardsIds.Count(card => Inventory.CardOwned.Any(owned => owned.cardId == card.Number()));
        Assert.Equal($"{found} of {Cards.SpellCardsIds.Count}", Spells.CollectionCountTxt.Value);
        // OrderBy is stable, so this compares the list with its own sort: it proves rising tiers
        // and leaves cards of the same tier free.
        Assert.Equal(CardsIn(Spells.MissingCards).OrderBy(card => card.Tier), CardsIn(Spells.MissingCards));

        player.Press(Snowstorm);
        Assert.Equal((true, false), (SpellDetails.SimplePanel.IsActive, SpellDetails.DetailsPanel.IsActive));
        player.Back();

        Inventory.AddCardOwned(Snowstorm.Number(), 30);
        // The inventory is changed directly, without a press, so the lists are only read after the
        // forced update has settled.
        Inventory.ForceUpdate();
        game.Settle();
        Assert.Contains(Cards[Snowstorm], CardsIn(Spells.OwnedCards));
        Assert.DoesNotContain(Cards[Snowstorm], CardsIn(Spells.MissingCards));
        Assert.Equal(($"{found + 1} of {Cards.SpellCardsIds.Count}", "1", ""), (Spells.CollectionCountTxt.Value, Tabs.SpellNotification.Words(), Tabs.HirelingNotification.Words()));
    }

    [Fact]
    public void The_sorting_goes_round_and_stays_with_the_scroll_position_over_an_upgrade_and_a_swap()
    {
        game.Give(stored =>
        {
            stored.Gold = 9000;
            Cards.SpellCardsIds.ToList().ForEach(card => stored.AddCard(card.Number(), 3));
        });
        player.OpenTab("Spells");
        Assert.False(Spells.MissingSection.IsActive);
        AssertSorted("By rarity", card => (int)card.Rarity);
        player.Press("sortButton");
        // Two presses lead from rarity to mana, and the next two to level, which the check at the
        // end confirms.
        player.Press("sortButton");
        AssertSorted("By mana", card => card.SpellDefinition.Cost.CostQuantity);
        player.Press("sortButton");
        player.Press("sortButton");

        var card = CardsIn(Spells.OwnedCards)[20];
        player.Press(card.CardId);
        // Read after the press, because the driver may scroll the list to bring the card into
        // view.
        var scrolled = Spells.OwnedCards.Transform.Position;
        player.Press("upgradeButton");
        player.Press("dualConfirmButton");
        game.RunUntil(() => SpellDetails.EquipButton.Interactable);
        // The list is sorted by level here, so the one upgraded card moves to the end.
        Assert.Equal(card, CardsIn(Spells.OwnedCards)[^1]);
        player.Press("equipButton");
        player.Press(SunBolt);

        Assert.Equal(card, CardsIn(Spells.EquippedCards)[0]);
        Assert.Contains(Cards[SunBolt], CardsIn(Spells.OwnedCards));
        AssertSorted("By level", other => other.SpellDefinition.Level);
        Assert.Equal(scrolled, Spells.OwnedCards.Transform.Position);
        Assert.Contains(game.Tracked, line => line.Contains($"Spell_Name={card.CardName}", StringComparison.Ordinal));
    }

    [Fact]
    public void Another_preset_shows_its_own_cards_and_a_closed_swap_changes_nothing()
    {
        player.OpenTab("Spells");
        player.Swap(FireBall, by: ChainLightning);

        player.Press("panelToggle");
        player.Press("presetToggles3");
        Assert.Equal(("3", false), (Tabs.PresetSelector.ActivePresetTxt.Value, Tabs.PresetSelector.PresetPanel.IsActive));
        player.Press(ChainLightning);
        player.Press("equipButton");
        // The swap is left open after "equipButton", with no card chosen to make room, and is then
        // closed.
        player.Back();

        // FireBall was swapped out in the first preset only, so finding it here shows that neither
        // that swap nor the abandoned one reached this preset.
        Assert.Equal(FireBall, CardsIn(Spells.EquippedCards)[1].CardId);
        Assert.Equal([false, false, true], game.Stored.Presets.Select(preset => preset.selected));
        game.AssertInStep();
    }

    [Fact]
    public void The_hubs_sheet_reports_each_opening_and_leads_to_its_cards()
    {
        player.Press("deckPreviewToggle");
        player.Press(MainHub.Deck.DeckPreviewSlots[1].Object.GetInParents<Button>()!);

        Assert.Equal("Fireball", SpellDetails.NameTxt.Value);
        Assert.Single(game.Tracked, line => line.Contains("PV_Deck_Preview", StringComparison.Ordinal));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Expects all spells outside the current deck, so it only holds once each spell is owned.
    /// Cards with equal keys must keep the order of SpellCardsIds, because the sort is stable.
    /// </summary>
    private static void AssertSorted(string name, Func<CardDefinition, int> key)
    {
        Assert.Equal(name, Spells.CurrentSortTxt.Value);
        Assert.Equal(Cards.SpellCardsIds.Except(Presets.CurrentDeck.CardIds).Select(id => Cards[id]).OrderBy(key), CardsIn(Spells.OwnedCards));
    }
}
