/*
 * Offers the player's own cards in two groups, remembers the one chosen and sends it to the guild
 * module as a request. Initialize_Internal subscribes, works out whether it is the epic day and
 * builds the items. A click on an item goes through Select, which stores the card's number and
 * marks the items anew. Sending goes straight to Send, or through the replace prompt when a
 * request is already there. The module's answer closes the prompt.
 */
using System.Collections;
using Fennow.Engine.UI;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Match;

namespace Fennow.Game.Meta.Social.Clans.Requests;

/// <summary>Asks the clan for a card that the player owns: never a legendary one, and an epic one only on the epic day.</summary>
public sealed class ClanCardRequestPromptController : SocialScreenController<ClanCardRequestPromptView>
{
    private const string SendKey = "SendCardRequest";

    private readonly List<ClanCardRequestItem> items = [];
    /// <summary>
    /// Null until a card is picked. While it is null the send button stays off and Send does
    /// nothing.
    /// </summary>
    private long? selectedCardId;

    /// <summary>For the tutorial: the first spell, when there is one.</summary>
    public RectTransform? GetCardSelectAnchor() => Screen.SpellsContent.Children is [var first, ..] ? first.Transform as RectTransform : null;

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.SendClicked += OnSendClicked;
        Screen.CooldownView.Ended += UpdateSendButton;
        Subscribe(OnCardRequestSent, GuildModule.OnCardRequestSent);
        // Both ends count as part of the epic day.
        var isEpicDay = LocalDate.Now >= GuildModule.CardRequestEpicStart && LocalDate.Now <= GuildModule.CardRequestEpicEnd;
        Screen.ShowHint(isEpicDay, GuildModule.CardRequestEpicStart);
        OfferCards(isEpicDay);
        Screen.CooldownView.Until(GuildModule.TradeCooldown);
        // Must follow Until, since it reads IsCounting. With nothing selected yet, the button
        // starts off.
        UpdateSendButton();
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void OfferCards(bool isEpicDay)
    {
        var cards = GameEngine.Module<ICardModule>().Cards;
        foreach (var owned in GameEngine.Module<IInventoryModule>().CardOwned)
        {
            // A number without a known card gives null and is skipped by the same pattern that
            // drops legendary cards. An epic card passes on the epic day and is left out on
            // others.
            if (cards.GetValueOrDefault(BackendNumbers.Card(owned.cardId)) is { Rarity: not ERarity.Legendary } card && (isEpicDay || card.Rarity != ERarity.Epic))
            {
                var item = Screen.AddCard(CardVisualData.Of(card), isHireling: card.SpellDefinition.SpellType == ESpellType.Minion);
                // Keeps the owned card's own number, not the converted one used for the lookup
                // above, as this is what gets sent.
                item.Selected += () => Select(item, owned.cardId);
                items.Add(item);
            }
        }
    }

    private void Select(ClanCardRequestItem selected, long cardId)
    {
        selectedCardId = cardId;
        items.ForEach(item => item.SetSelectedState(item == selected));
        UpdateSendButton();
    }

    private void UpdateSendButton() => Screen.SendButton.Interactable = selectedCardId is not null && !Screen.CooldownView.IsCounting;

    private void OnSendClicked()
    {
        if (GuildModule.GetCardRequest(GameEngine.Module<IAccountModule>().UserId) is null)
        {
            Send();
        }
        else
        {
            // Send is handed over as the callback, so the old request is untouched unless the
            // player confirms.
            ShowPrompt(EScreen.ClanCardRequestReplacePrompt, new ClanCardRequestReplacePromptControllerInfo(Send));
        }
    }

    private void Send()
    {
        if (selectedCardId is { } cardId)
        {
            Lock(SendKey);
            GuildModule.SendCardRequest(cardId);
        }
    }

    private void OnCardRequestSent(EGuildError error)
    {
        if (error != EGuildError.NO_ERROR)
        {
            // It outlives this prompt.
            InfoPopup.ShowGuildErrorPopup(error);
        }

        CloseSelf();
    }
}
