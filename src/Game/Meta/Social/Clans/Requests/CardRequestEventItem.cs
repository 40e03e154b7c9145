/*
 * Shows one card request on the clan board and lets other members give copies. Init fills the
 * item, after which inventory updates refresh the button and UpdateRequest has to be called
 * whenever the request's progress changes. Gifts run as separate tasks that share the counter
 * onTheWay, so several clicks can be under way at once. A completed request swaps its progress for
 * a message and closes the item after a pause.
 */
using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Meta.Social.Clans.Board;

namespace Fennow.Game.Meta.Social.Clans.Requests;

/// <summary>A member's request for a card, with the button to give one: <c>screens/clans/CardRequest</c>.</summary>
public sealed class CardRequestEventItem : ClanEventItem
{
    private static readonly WaitForSeconds completedDuration = new(3, IsRealTime: true);

    /// <summary>
    /// Kept by ShowCard for the completion message, which UpdateRequest composes later.
    /// </summary>
    private string cardNameTerm = "";

    /// <summary>Copies that the services have not confirmed yet: each click gives one, as long as there are any.</summary>
    private int onTheWay;

    public required CardWidget Card { get; set; }

    public required SceneObject ProgressView { get; set; }

    public required Text UsernameText { get; set; }

    public required Text CardnameText { get; set; }

    public required Text RarityText { get; set; }

    public required Bar ProgressFill { get; set; }

    public required Text ProgressText { get; set; }

    public required SceneObject GiveView { get; set; }

    public required Button GiveButton { get; set; }

    public required Text OwnedText { get; set; }

    /// <summary>
    /// Reading this before Init throws, which points to the wrong order of calls rather than to a
    /// null somewhere further on.
    /// </summary>
    public CardRequestEvent Request
    {
        get => field ?? throw new InvalidOperationException("The item has not been given a request.");
        private set;
    }

    public override void Init(GuildEvent guildEvent)
    {
        Request = (CardRequestEvent)guildEvent;

        // Another player's game may know cards that this one does not.
        if (GameEngine.Module<ICardModule>().Cards.GetValueOrDefault(BackendNumbers.Card(Request.CardId)) is { } card)
        {
            // Has to run before UpdateRequest, since a request that is already complete names the
            // card at once. For an unknown card the widget, name and rarity stay as they were,
            // while the rest of the item still works.
            ShowCard(card);
        }

        UsernameText.SetTerm(
            Request.IsCurrentUser ? "Screens/ClanCardRequestCurrentPrompt/own" : "Screens/ClanCardRequestCurrentPrompt/txtFrom", ("user", Request.Username));
        GiveView.SetActive(!Request.IsCurrentUser);
        // The subscription only covers later changes, so the first count is fetched by hand on the
        // next line.
        Subscribe(UpdateInventory, InventoryModule.update);
        UpdateInventory();
        UpdateRequest();
    }

    /// <summary>A request that is complete says so for a moment, and then closes.</summary>
    public void UpdateRequest()
    {
        // The cast keeps the fraction, so 4 of 10 gives 0.4 instead of 0, and the lower limit of 1
        // avoids dividing by zero.
        ProgressFill.Value = (float)Request.QuantityReceived / Math.Max(Request.MaxCards, 1);
        ProgressText.Value = $"{Request.QuantityReceived}/{Request.MaxCards}";
        ProgressView.SetActive(!Request.IsCompleted);
        MessageText.Object.SetActive(Request.IsCompleted);
        if (Request.IsCompleted)
        {
            var term = Request.IsCurrentUser ? "Screens/ClanCardRequestCurrentPrompt/txtYouAllReceived" : "Screens/ClanCardRequestCurrentPrompt/txtAllReceived";
            MessageText.Compose(texts => texts.Get(term, ("card", texts[cardNameTerm]), ("user", Request.Username)));
            StartTask(CloseLater());
        }
    }

    public void OnGiveClicked() => StartTask(Give());

    private IEnumerator Give()
    {
        // Counted before the request goes out, so the button already allows for this copy while
        // the answer is pending. Without it, quick clicks could promise more copies than the
        // player owns or the request still takes.
        onTheWay++;
        UpdateInventory();
        yield return GameEngine.Module<IGuildModule>().AnswerCardRequest(Request);
        // Taken back once the answer has come, whatever it says; from then on only the inventory
        // and the request's own count matter.
        onTheWay--;
        UpdateInventory();
    }

    private void ShowCard(CardDefinition card)
    {
        // The changes go to a copy, which leaves out level, level-up and mana cost.
        var visual = CardVisualData.Of(card) with { Level = 0, IsLevelingUp = false, ManaCost = null };
        Card.Show(visual);
        CardnameText.Term = cardNameTerm = card.CardName;
        if (visual.RarityVisual is { } rarity)
        {
            (RarityText.Term, RarityText.Color) = (rarity.RarityLocId, rarity.TextColor);
        }
    }

    private void UpdateInventory()
    {
        var owned = GameEngine.Module<IInventoryModule>().GetCard(Request.CardId)?.count ?? 0;
        OwnedText.SetTerm("Screens/ClanCardRequestCurrentPrompt/txtCards", ("number", owned));
        // Both limits count copies on the way. With 3 owned, 7 of 10 received and 2 on the way, 3
        // > 2 and 9 < 10 allow one more click; after it, 3 > 3 fails and the button locks.
        GiveButton.Interactable = owned > onTheWay && Request.QuantityReceived + onTheWay < Request.MaxCards;
    }

    /// <summary>
    /// Waits in real time, so the message stays for the same span even if game time is slowed or
    /// paused.
    /// </summary>
    private IEnumerator CloseLater()
    {
        yield return completedDuration;
        Close();
    }
}
