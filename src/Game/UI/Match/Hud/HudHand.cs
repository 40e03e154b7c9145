/*
 * Keeps an array of spell ids parallel to the view's card places, and turns presses, holds, drops
 * and inspections of a place into calls on the controller's HUD. Deal, MoveToFront and ShowPlayed
 * change which card lies where; Refresh then brings looks and locks up to date. The aimed spell is
 * not stored here but read from the controller each time, so selection has one source.
 */
using Fennow.Game.Match;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>The hand's part of the HUD's controller: which card lies in which place, and what a press on it does.</summary>
internal sealed class HudHand
{
    private readonly IInGameDeckModule deck = GamePlayEngine.Module<IInGameDeckModule>();
    private readonly HudScreenView view;
    private readonly PlayerOptions options;
    private readonly HudPresses presses;

    /// <summary>For each place its card; an invalid one where it is empty.</summary>
    private readonly SpellId[] spells;

    public HudHand(HudScreenView view, PlayerOptions options, HudPresses presses)
    {
        (this.view, this.options, this.presses) = (view, options, presses);
        // All places start empty, so the first Deal finds each of them free.
        spells = [.. view.SpellCards.Select(static _ => SpellId.Invalid)];
        foreach (var (index, card) in view.SpellCards.Index())
        {
            // Handlers capture the place, not the card, so they stay right when another card is
            // dealt into it.
            card.Click += () => presses.TakePress(card, () => Press(index));
            card.Held += () => Hold(index);
            card.Released += () => Release(index);
            card.Dropped += () => presses.TakeDrop(card, isAimed: () => spells[index] == Controller.AimedSpell);
            card.Inspected += () => Inspect(index);
        }
    }

    /// <summary>Of the card that is being aimed; 0 without one.</summary>
    public int ChosenCost => IndexOf(Controller.AimedSpell) >= 0 ? options.CostOf(Controller.AimedSpell).CostQuantity : 0;

    private HumanController Controller => options.Controller;

    /// <summary>
    /// Empty places hold the invalid id, so searching for that would find one of them; it gives -1
    /// instead.
    /// </summary>
    public int IndexOf(SpellId spellId) => spellId.IsValid ? Array.IndexOf(spells, spellId) : -1;

    /// <summary>Takes over the room's hand. Cards that stay keep their places, new ones take those that are free.</summary>
    public void Deal()
    {
        var added = deck.ActiveCards.Select(static card => card.spellId).ToList();
        // Remove does two jobs: it tells whether the place's card is still in hand, and strikes it
        // from the list, leaving only new cards. With A, B, C in place and B, D in the deck,
        // places 0 and 2 are free and D is left. ToList completes this before the loop reads what
        // remains.
        var free = Enumerable.Range(0, spells.Length).Where(index => !added.Remove(spells[index])).ToList();
        foreach (var (order, index) in free.Index())
        {
            // In that example D goes to place 0, and place 2 is emptied. New cards beyond the free
            // places are not placed.
            Put(index, order < added.Count ? added[order] : SpellId.Invalid);
        }
    }

    public void MoveToFront(SpellId spellId)
    {
        // Neither an absent card (-1) nor one already in front (0) needs a swap.
        if (IndexOf(spellId) is > 0 and var index)
        {
            Put(index, spells[0]);
            Put(0, spellId);
        }
    }

    /// <summary>Does nothing for what is no card of the hand.</summary>
    public void ShowPlayed(SpellId spellId)
    {
        if (IndexOf(spellId) is >= 0 and var index)
        {
            // Marks the place free for the next Deal, while its object stays active so that the
            // dissolve can be seen.
            spells[index] = SpellId.Invalid;
            view.SpellCards[index].AnimationCardDestroy();
        }
    }

    public void Refresh()
    {
        foreach (var (spell, card) in spells.Zip(view.SpellCards))
        {
            // Runs for empty places too, so that none keeps the look of a chosen card.
            card.ShowChosen(spell.IsValid && (spell == Controller.AimedSpell || Controller.Hud.IsKept(card)));
            if (spell.IsValid)
            {
                var refusal = options.CardRefusal(spell);
                // Any refusal locks the card's picture, but only CardLocked brings the padlock.
                var data = new MatchCard(spell).VisualData(options.Hero.Id) with { IsLocked = refusal != EUserActionError.None };
                card.UpdateCardState(data, isLockedByTurn: refusal == EUserActionError.CardLocked);
            }
        }
    }

    private void Put(int index, SpellId spellId)
    {
        spells[index] = spellId;
        view.SpellCards[index].Object.SetActive(spellId.IsValid);
        view.SpellCards[index].Deal(isAudible: view.IsPlayerTurn);
    }

    private void Press(int index)
    {
        var (spell, card) = (spells[index], view.SpellCards[index]);
        if (!spell.IsValid)
        {
            return;
        }

        // Pressing the aimed card again takes the choice back.
        if (spell == Controller.AimedSpell)
        {
            Controller.Hud.DeselectCard();
            presses.Answer(card, isChoice: false);
            return;
        }

        var refusal = Refusals.OfCard(options.CardRefusal(spell));
        // A refused card still ends the aiming of another one.
        if (refusal is not null && Controller.AimedSpell.IsValid)
        {
            Controller.Hud.DeselectCard();
        }

        // One without a target is chosen all the same: the board then shows how far it reaches.
        refusal ??= options.TargetRefusal(spell);
        Controller.Hud.SelectCard(spell);
        // The refusal is null when neither card nor target stands in the way.
        presses.Answer(card, isChoice: true, refusal, ("turns", options.TurnsUntilUnlocked(spell)), ("status", options.StatusAgainst(EStatusRestriction.NoElementalSpell)));
    }

    /// <summary>A held card shows its range, unless choosing it would play it.</summary>
    private void Hold(int index)
    {
        var spell = spells[index];
        // A card that is already aimed or refused is left as it is.
        if (Controller.Hud.IsEnabled && spell.IsValid && spell != Controller.AimedSpell && !PlayerOptions.SpellOf(spell).AutoCastOnSelf && options.CardRefusal(spell) == EUserActionError.None)
        {
            Controller.Hud.SelectCard(spell);
        }
    }

    private void Release(int index)
    {
        // Only the aimed card is let go; releasing another place changes nothing.
        if (spells[index].IsValid && spells[index] == Controller.AimedSpell)
        {
            Controller.Hud.DeselectCard();
        }
    }

    private void Inspect(int index)
    {
        if (spells[index].IsValid)
        {
            // Captured here, so the tooltip describes this card even if the place changes before
            // the callback runs.
            var card = new MatchCard(spells[index]);
            view.ShowTooltip(view.SpellTooltip, view.SpellCards[index], () =>
            {
                view.SpellTooltip.SetupSpellData(card, options.Hero.Id);
                view.SpellTooltip.ShowWaste(options.WasteOf(card.SpellId));
            });
        }
    }
}
