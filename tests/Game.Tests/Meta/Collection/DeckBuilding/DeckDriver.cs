/*
 * Turns the steps of a player into input for a running game and gives the tests typed access to
 * the screens. Presses by name or by card look up a control with Find and end in the one overload
 * that works the keyboard or the pointer. Cards are recognised by the sprite on their button, both
 * when a test presses one and when it reads a list. The static members read the current screens
 * directly, without waiting.
 */
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;
using Fennow.Game.Meta.Collection.DeckBuilding.CardLists;
using Fennow.Game.Meta.Collection.DeckBuilding.Navigation;
using Fennow.Game.Meta.Progression.TopBar;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Game.UI.Hub.Navigation;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Collection.DeckBuilding;

/// <summary>A player in deck building, who has a mouse or only a keyboard. Each step ends when the screens are at rest.</summary>
internal sealed class DeckDriver(RunningGame game, bool usesKeyboard = false)
{
    /// <summary>
    /// Bounds the search by Tab, so that a control the keyboard cannot reach fails the test instead
    /// of looping for ever.
    /// </summary>
    private const int MostTabs = 120;

    public static DeckBuildingNavigationAuxiliaryView Tabs => View<DeckBuildingNavigationAuxiliaryView>(EScreen.DeckBuildingNavigationAuxiliary);

    public static CardCollectionView Spells => View<CardCollectionView>(EScreen.DeckBuildingSpellsScreen);

    public static CardDetailsPromptView SpellDetails => View<CardDetailsPromptView>(EScreen.DeckBuildingSpellDetailsPrompt);

    public static PlayerInfoAuxiliaryView TopBar => View<PlayerInfoAuxiliaryView>(EScreen.PlayerInfoAuxiliary);

    /// <summary>
    /// Looks the view up on each call and throws with the screen's name if it is not loaded, so a
    /// step taken out of order fails here and not later on a null.
    /// </summary>
    public static T View<T>(EScreen screen)
        where T : class => Screens.GetView<T>(screen) ?? throw new InvalidOperationException($"{screen} is not loaded.");

    /// <summary>The cards of a list, by the sprites that they show.</summary>
    public static List<CardDefinition> CardsIn(Repeater list) => [.. Shown<CardButton>(list).Select(CardOn)];

    public static List<T> Shown<T>(Component parent)
        where T : class
    {
        List<T> found = [];
        parent.Object.GetAll(found);
        return found;
    }

    /// <summary>
    /// From any other main view, such as the hub or the shop, the Deck toggle has to be pressed
    /// before the tabs can be.
    /// </summary>
    public void OpenTab(string tab)
    {
        if (Screens.MainView != EScreen.DeckBuildingHeroScreen)
        {
            Press(Navigation.Toggles[(int)NavigationAuxiliaryController.EMenu.Deck]);
        }

        Press(tab);
    }

    public void Press(SpellGroupId card) => Press(Find(control => control.Get<CardButton>() is { } button && CardOn(button).CardId == card, $"{card}"));

    /// <param name="control">Its name, or the words on it.</param>
    public void Press(string control) =>
        Press(Find(other => other.Object.Name == control || Readability.TextsOf(other.Object).Exists(text => text.Value == control), control));

    public void Press(Control control)
    {
        game.Settle();
        if (usesKeyboard)
        {
            var focus = game.Platform.Interface.Focus;
            // A focus that is selected but not visible does not count, so Enter is only pressed
            // once the player could see where it goes.
            for (var i = 0; !focus.IsVisible || focus.Selected != control.Object; i++)
            {
                Assert.True(i < MostTabs, $"The keyboard does not get to {control.Object}.");
                game.Type(Key.Tab);
            }

            game.Type(Key.Enter);
        }
        else
        {
            // Revealing may scroll the list and move the control, so the game settles again before
            // the tap. Outside a scroll view there is nothing to reveal.
            control.Object.GetInParents<ScrollView>()?.Reveal(control.Area);
            game.Settle();
            game.Tap(control);
        }

        Rest();
    }

    /// <summary>
    /// The order matters: the new card's details hold the equip button, and only after it does a
    /// press on the old card name the place to fill.
    /// </summary>
    public void Swap(SpellGroupId old, SpellGroupId by)
    {
        Press(by);
        Press("equipButton");
        Press(old);
    }

    public void Back()
    {
        game.Type(Key.Escape);
        Rest();
    }

    /// <summary>
    /// Single throws if no card has this sprite or if two share it, so a card is never guessed.
    /// </summary>
    private static CardDefinition CardOn(CardButton button) =>
        Cards.Cards.Values.OfType<CardDefinition>().Single(card => card.MainTexture.Name == button.Card.CardImage.Get<Image>()!.Sprite);

    /// <summary>
    /// Returns the first match. IsRunning is asked first, so that CardOn, which throws on an
    /// unknown sprite, is not tried on buttons that are not running. Focus must be able to reach
    /// the control even when the pointer is used.
    /// </summary>
    private Control Find(Predicate<Control> isWanted, string name)
    {
        game.Settle();
        return game.Platform.Scenes.FindAll<Control>()
            .Find(control => control.IsRunning && isWanted(control) && game.Platform.Interface.Focus.IsReachable(control.Object))
            ?? throw new InvalidOperationException($"There is no {name} to press.\n{game}");
    }

    private void Rest()
    {
        game.Settle();
        game.Rest();
    }
}
