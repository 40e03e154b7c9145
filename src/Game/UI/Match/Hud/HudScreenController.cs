/*
 * Turns match events into a redrawn HUD and button clicks into calls on the player's controller.
 * Initialize_Internal builds the hand, the units and the shared press handling, then subscribes to
 * the clock, mana, deck, statuses, units and board. Most handlers only call MarkStale;
 * Update_Internal later calls Refresh, which reads the state anew and writes it to the widgets.
 * The timer, the opponent's absence and the glow of the end-turn button are written in each update
 * instead. Parts stays null if the match was already over, and the methods that use it allow for
 * that.
 */
using System.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Match.Flow.Emotes;
using Fennow.Game.Match.Flow.Ending;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Protocol.Reconnection;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Match.Hud.Forfeit;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>
/// Keeps the HUD in step with the match, and hands the player's presses to their controller. Whatever happens in the
/// match only marks the HUD as stale; it then reads everything anew, once in that frame, so it cannot drift from the rules.
/// </summary>
public sealed class HudScreenController : ScreenController<HudScreenView>, IHudFeedback
{
    private const int MiliSecondsBeforePlayingCountdownSfx = 10_000;

    private static readonly SoundId countdownSound = new("hud_gameplay_countdown");
    private static readonly SoundId endTurnSound = new("hud_End_Turn");
    private static readonly SoundId manaGainSound = new("hud_Mana_Gain");

    private readonly IClockModule clock = GamePlayEngine.Module<IClockModule>();
    private readonly IManaModule mana = GamePlayEngine.Module<IManaModule>();

    /// <summary>None in a match that is not played through the services.</summary>
    private readonly IPhotonStatusHandler? connection = GamePlayEngine.FindModule<IPhotonProtocolModule>();

    /// <summary>Missing when the match was over before the HUD came.</summary>
    private Parts? parts;
    /// <summary>
    /// True from the start, so the first update that finds the hero draws the HUD without waiting
    /// for an event.
    /// </summary>
    private bool isStale = true;
    /// <summary>
    /// Kept from the last Refresh, because the glow is decided in every update. It is also false
    /// while the player's input is not enabled, so it says nothing by itself about units that could
    /// still act.
    /// </summary>
    private bool hasActionRemaining;

    /// <summary>Whether the player has been asked for an action in this turn. Before that, no press can mean to end it.</summary>
    private bool hasTurnOpened;
    /// <summary>
    /// The last time the clock reported, in the unit of the countdown's threshold. OnTimer needs
    /// the earlier value to notice the moment the threshold is passed.
    /// </summary>
    private int remainingTime;
    /// <summary>
    /// The mana at the last Refresh, against which a gain is measured. It starts at the current
    /// mana, so what is there when the HUD comes makes no sound.
    /// </summary>
    private int shownMana;
    /// <summary>
    /// Set when the end of the turn is carried out, not when the button is clicked, and cleared by
    /// the next TurnStarted.
    /// </summary>
    private bool hasEndedTurn;
    private bool hasAskedBeforeClosing;

    /// <summary>Chosen from the press until the turn is over.</summary>
    private UButton EndTurnButton => Screen.CharacterTurns.EndTurnButton;

    /// <summary>The place of a card in the hand, or -1.</summary>
    public int GetSpellCardIndex(SpellId spellId) => parts?.Hand.IndexOf(spellId) ?? -1;

    /// <summary>The place of a summons among the hirelings, or -1.</summary>
    public int GetSummonIndex(SpellId spellId) => parts?.Options.Player.Minions.ToList().IndexOf(spellId) ?? -1;

    /// <summary>For the tutorial: this card of the hand changes places with the first.</summary>
    public void ForceFirstSpellCard(SpellId forcedSpell)
    {
        parts?.Hand.MoveToFront(forcedSpell);
        MarkStale();
    }

    public void CastSpell(SpellId spellId)
    {
        parts?.Hand.ShowPlayed(spellId);
        MarkStale();
    }

    /// <summary>
    /// These calls arrive through the View that ListenToPlayer sets. Their arguments can be
    /// ignored, since Refresh reads the selection from the controller.
    /// </summary>
    void IHudFeedback.ResetSelection() => MarkStale();

    void IHudFeedback.SelectedEntityState(EntityId entityId, bool isSelected) => MarkStale();

    protected override IEnumerator Initialize_Internal()
    {
        // Leaving here keeps parts null and subscribes to nothing, so later updates return at
        // once.
        if (GamePlayEngine.GameIsOver)
        {
            Screen.ToggleHudVisual(false);
            yield break;
        }

        // The hand and the units get the same options and the same presses, so both judge by one
        // state. Parts must be set before Refresh can run, and the hand is dealt before the
        // listeners are attached.
        var options = new PlayerOptions();
        var presses = new HudPresses(Screen, options.Controller.Hud);
        parts = new Parts(options, new HudHand(Screen, options, presses), new HudUnits(Screen, options, presses));
        (remainingTime, shownMana) = (clock.EffectiveState.RemainingTime, mana.Mana);
        parts.Hand.Deal();
        ListenToPlayer(options.Controller, presses);
        ListenToMatch(parts.Hand);
        ListenToUnits(options.Player.PlayerId);
        ListenToBoard(new BoardReading(Screen, options));
        OfferEmotes(options.Player.PlayerId);
    }

    protected override void Update_Internal()
    {
        if (parts is null || GamePlayEngine.GameIsOver)
        {
            return;
        }

        // A resynchronisation changes the units' actions without a word, and passes through states that never held.
        if (GamePlayEngine.IsResynching)
        {
            // Only marks and does not draw. The flag outlasts the resynchronisation, so one
            // Refresh follows in the first update after it, provided the hero exists.
            MarkStale();
        }
        else if (isStale && parts.Options.Hero.Exists)
        {
            // Cleared before Refresh, not after: a change reported while it runs sets the flag
            // again and is drawn in the next update instead of being lost.
            isStale = false;
            Refresh(parts);
        }

        Screen.CharacterTurns.ShowOpponentAway(connection is { IsOpponentAway: true });
        // OnTimer stores the time without marking the HUD as stale, so the display has to be fed
        // here.
        Screen.Timer.UpdateTimer(remainingTime - clock.TimerEndingOffset, clock.TurnTime);
        // IsEnabled has to be asked as well: out of turn hasActionRemaining is false, which alone
        // would light the button.
        Screen.CharacterTurns.SetEndTurnButtonGlowActive(parts.Options.Controller.Hud.IsEnabled && (Screen.Timer.IsWarning || !hasActionRemaining));
    }

    protected override void OnDestroy_Internal()
    {
        // The countdown is played through InterfaceSounds and not by this screen, so it is stopped
        // by hand. Clearing View then keeps the listener from calling a destroyed HUD.
        InterfaceSounds.Stop(countdownSound);
        parts?.Options.Controller.Hud.View = null;
    }

    private void ListenToPlayer(HumanController controller, HudPresses presses)
    {
        var hud = controller.Hud;
        hud.View = this;
        Subscribe(OpenTurn, controller.WaitingForAction);
        Subscribe(MarkStale, controller.AimChanged);
        Subscribe((_, _, _, _) => MarkStale(), MovementControllerComponent.selectUnit);

        var portalNotes = new PortalNotes(Screen, controller.PlayerId);
        // Raised for the opponent's turn too. Both flags fall here, and hasTurnOpened rises again
        // only with WaitingForAction, so a click in between does nothing.
        Screen.TurnStarted += () =>
        {
            portalNotes.StartTurn();
            InterfaceSounds.Stop(countdownSound);
            hasTurnOpened = hasEndedTurn = false;
            MarkStale();
        };
        Screen.EndTurnButtonClick += () =>
        {
            // Refresh marks the button as chosen once the end of the turn is kept or carried out;
            // further clicks are then ignored, without a sound.
            if (hasTurnOpened && !EndTurnButton.IsChosen)
            {
                InterfaceSounds.Play(endTurnSound);
                // EndTurn may run later than the click, if the press is kept until an action is
                // over. Until then IsKept, not hasEndedTurn, shows the button as chosen.
                presses.TakePress(EndTurnButton, () => EndTurn(hud));
            }
        };
        Screen.ForfeitButtonClick += () => hud.Press(() => Ask(new ForfeitPromptControllerInfo(hud.ConfirmForfeit, () => hud.IsEnabled)));
        Subscribe(AskBeforeClosing, h => Platform.Application.Closing += h, h => Platform.Application.Closing -= h);
        Subscribe(MarkStale, hud.KeptPressChanged);
    }

    private void Ask(ForfeitPromptControllerInfo question) => UIModule.ShowView(EScreen.ForfeitPrompt, EViewLayer.Prompt, question);

    /// <summary>Once a match, and only where the flag would ask: whoever closes the window again means it.</summary>
    private bool AskBeforeClosing()
    {
        // Reached when the window is closed a second time, or while the forfeit prompt is already
        // open. The result is true only when this method has just opened the question itself.
        if (hasAskedBeforeClosing || UIModule.IsViewRevealed(EScreen.ForfeitPrompt))
        {
            // Both questions say that it loses the match.
            UnfinishedMatch.NoteAsGivenUp();
            return false;
        }

        if (GamePlayEngine.GameIsOver || GameEngine.Module<IGuide>().IsTutorialInProgress())
        {
            return false;
        }

        // Set before asking, because confirming calls Close: should that raise Closing again, the
        // first branch lets it through instead of asking once more.
        hasAskedBeforeClosing = true;
        Ask(new ForfeitPromptControllerInfo(Platform.Application.Close, static () => !GamePlayEngine.GameIsOver, ClosesGame: true));
        return true;
    }

    private void ListenToMatch(HudHand hand)
    {
        var (deck, statuses, spells) = (GamePlayEngine.Module<IInGameDeckModule>(), GamePlayEngine.Module<IStatusModule>(), GamePlayEngine.Module<ISpellModule>());
        Subscribe(OnTimer, clock.ClockTimerUpdate);
        Subscribe(MarkStale, clock.TimerEnding);
        Subscribe(_ => MarkStale(), clock.ClockCycleUpdate);
        // Handed straight to its widget, as is the cast spell below: these are moments to
        // announce, and a later Refresh could not read them back from the state.
        Subscribe(Screen.DayClock.AnnounceChange, clock.DayNightChange);
        Subscribe(_ => MarkStale(), mana.ManaChange);
        // Deals at once, while the look of the cards follows with the next Refresh.
        Subscribe(hand.Deal, deck.DeckChange);
        Subscribe(MarkStale, deck.DeckChange);
        Subscribe((_, _) => MarkStale(), statuses.OnStatusAddedEvent);
        Subscribe((_, _) => MarkStale(), statuses.OnStatusRemovedEvent);
        Subscribe(Screen.OpponentCard.OnSpellCast, spells.SpellCast);
    }

    private void ListenToUnits(PlayerId player)
    {
        var (entities, actions, stats) = (GamePlayEngine.Module<IEntityModule>(), GamePlayEngine.Module<IGameActionModule>(), GamePlayEngine.Module<IStatsModule>());
        var spawns = entities.SpawnListener;
        Subscribe<Action<EntityInfo>>(piece => Watch(entities.GetEntity(piece.id)), spawns.ListenSpawn, spawns.UnlistenSpawn);
        Subscribe<Action<EntityId, PlayerId>>((_, _) => MarkStale(), spawns.ListenDespawn, spawns.UnlistenDespawn);
        // Units already on the board have had their spawn, so they are watched from here; later
        // ones come through the spawn listener.
        entities.GetEntities(static piece => piece.IsUnit).ForEach(Watch);

        void Watch(Entity piece)
        {
            MarkStale();
            // Any piece that appears makes the HUD stale, but only units have hit points and
            // actions worth following.
            if (!piece.IsUnit)
            {
                return;
            }

            // With the hit points go the hits that a shield has left.
            Subscribe<OnStatModified>(
                (_, _, _) => MarkStale(),
                handler => stats.RegisterStatModifiedEvent(piece.StatsPackId, EStat.HitPoints, handler),
                handler => stats.UnregisterStatModifiedEvent(piece.StatsPackId, EStat.HitPoints, handler));
            // Pips and orders are shown only for the player's own units, so the opponent's actions
            // need no listener.
            if (piece.OwnerId == player)
            {
                Subscribe<Action<EntityId, EPlayerActionType>>((_, _) => MarkStale(), h => actions.AddListener(piece.Id, h), h => actions.RemoveListener(piece.Id, h));
            }
        }
    }

    private void ListenToBoard(BoardReading reading)
    {
        var input = GamePlayEngine.Module<IInputModule>();
        Subscribe(reading.PointAt, input.TileCursorMoved);
        Subscribe((_, _) => reading.End(), input.UnitPointerClick);
        Subscribe((_, _) => reading.End(), input.TilePointerClick);
    }

    private void OfferEmotes(PlayerId player)
    {
        var emotes = GamePlayEngine.Module<IEmoteModule>();
        // Only the menu is hidden in the tutorial. Emotes that are shown still reach their bubbles
        // through the subscription below.
        Screen.EmoteMenu.Object.SetActive(!GameEngine.Module<IGuide>().IsTutorialInProgress());
        Screen.EmoteMenu.Offer(emotes.Emotes);
        Screen.EmoteMenu.Chosen += emotes.SendEmote;
        Subscribe((sender, emote) => Screen.PushEmote(isLocal: sender == player, emote.Texture), emotes.EmoteShown);
    }

    private void MarkStale() => isStale = true;

    private void OpenTurn()
    {
        hasTurnOpened = true;
        MarkStale();
    }

    private void EndTurn(HudEventListener hud)
    {
        hasEndedTurn = true;
        hud.PressEndTurn();
        MarkStale();
    }

    private void OnTimer(IClockState state)
    {
        // True only for the tick that passes the threshold: from 10,400 to 9,900 it is, from 9,900
        // to 9,400 it is not, so the sound starts once. A clock set back above 10,000 can start it
        // again.
        var isRunningOut = remainingTime > MiliSecondsBeforePlayingCountdownSfx && state.RemainingTime <= MiliSecondsBeforePlayingCountdownSfx;
        remainingTime = state.RemainingTime;
        if (isRunningOut && !Screen.Timer.IsInfiniteTime)
        {
            InterfaceSounds.Play(countdownSound);
        }
    }

    /// <summary>
    /// The hand comes first, and its ChosenCost is read afterwards for the mana counter.
    /// Hand.Refresh and Units.Refresh write their own buttons; the rest is written here.
    /// </summary>
    private void Refresh(Parts hud)
    {
        hud.Hand.Refresh();
        hud.Units.Refresh();
        Screen.ShowTurn(hud.Options.IsTurnOpen, isEnded: hasEndedTurn || hud.Options.Controller.Hud.IsKept(EndTurnButton));
        Screen.RefreshTooltip();
        hasActionRemaining = hud.Options.Controller.Hud.IsEnabled && hud.Options.HasActionRemaining;

        // Compares with the last Refresh, not with each change: 3 to 5 sounds once however many
        // steps it took, and 5 to 3 passes the invalid sound. shownMana may be overwritten only
        // after this.
        InterfaceSounds.Play(mana.Mana > shownMana ? manaGainSound : SoundId.Invalid);
        shownMana = mana.Mana;
        Screen.ManaCounter.SetManaAmount(mana.Mana, mana.TotalMana, hud.Hand.ChosenCost);
        Screen.Player.UpdateMana(mana.Mana);
        Screen.Opponent.UpdateMana(mana.OpponentMana);
        Screen.DayClock.Show(clock.EffectiveState);
    }

    /// <summary>
    /// Held together so that a single null check covers all three.
    /// </summary>
    private sealed record Parts(PlayerOptions Options, HudHand Hand, HudUnits Units);
}
