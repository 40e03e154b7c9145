using System.Collections;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Flow;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Match.Hud.Buttons;
using Fennow.Game.UI.Match.Hud.Displays;
using Fennow.Game.UI.Match.Hud.Emotes;
using Fennow.Game.UI.Match.Hud.Tooltips;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>All that lies over and around the board during a match. Its controller fills the widgets.</summary>
public sealed class HudScreenView : ScreenView, IHud
{
    /// <summary>Of the hand in the opponent's turn: darker, but the colours still tell what could be played.</summary>
    private static readonly ColorShift waitingShift = ColorShift.None with { Brightness = 0.7f };

    /// <summary>The button is none for a piece on the board.</summary>
    private (HudTooltip Tooltip, HudButton? Button, Action? Fill)? inspected;

    public event Action? EndTurnButtonClick;

    public event Action? ForfeitButtonClick;

    public event Action? TurnStarted;

    public required RectTransform LifeBarContainer { get; set; }

    public required RectTransform FloatingTextContainer { get; set; }

    public required RectTransform HudOverlayContainer { get; set; }

    /// <summary>All but the objectives and the fade.</summary>
    public required CanvasGroup Visuals { get; set; }

    public required HudScreenPlayer Player { get; set; }

    public required HudScreenPlayer Opponent { get; set; }

    public required HudTimer Timer { get; set; }

    public required HudDayClock DayClock { get; set; }

    public required HudScreenCharacterTurns CharacterTurns { get; set; }

    public required HudScreenManaCounter ManaCounter { get; set; }

    public required CanvasGroup Hand { get; set; }

    public List<HudScreenSpellCard> SpellCards { get; } = [];

    public required HudScreenAbilityButton AbilityButton { get; set; }

    public List<HudScreenMinionButton> MinionButtons { get; } = [];

    public required HudScreenWorldEnchantButton WorldEnchantButton { get; set; }

    public required HudScreenActionPoints HeroActionPoint { get; set; }

    public List<HudScreenActionPoints> MinionActionPoint { get; } = [];

    public required HudScreenSpellTooltip SpellTooltip { get; set; }

    public required HudScreenAbilityTooltip AbilityTooltip { get; set; }

    public required HudScreenMinionTooltip MinionTooltip { get; set; }

    public required HudScreenWorldEnchantTooltip WorldEnchantTooltip { get; set; }

    public required HudScreenHeroTooltip PlayerHeroTooltip { get; set; }

    public required HudScreenHeroTooltip OpponentHeroTooltip { get; set; }

    /// <summary>Hangs below the board, for what stands on it.</summary>
    public required HudScreenHeroTooltip BoardHeroTooltip { get; set; }

    /// <inheritdoc cref="BoardHeroTooltip"/>
    public required HudScreenMinionTooltip BoardMinionTooltip { get; set; }

    /// <inheritdoc cref="BoardHeroTooltip"/>
    public required HudScreenCollectibleTooltip CollectibleTooltip { get; set; }

    public required HudScreenFloatingAlert FloatingAlert { get; set; }

    public required OpponentCardPlayed OpponentCard { get; set; }

    /// <summary>Beside the board, on the side of the player's portal.</summary>
    public required Animator OwnPortalNote { get; set; }

    public required Animator EnemyPortalNote { get; set; }

    public required EmoteMenu EmoteMenu { get; set; }

    public required EmoteBubble PlayerEmote { get; set; }

    public required EmoteBubble OpponentEmote { get; set; }

    public required HudScreenObjectives Objectives { get; set; }

    public required HudFade Fade { get; set; }

    /// <summary>Whether the last turn that was announced is the local player's.</summary>
    public bool IsPlayerTurn { get; private set; }

    public bool ShowsTooltip => inspected is not null;

    public bool ShowsAnnouncement => CharacterTurns.TurnBannerTxt.Object.IsActive || DayClock.ChangeTxt.Object.IsActive;

    public bool HasUnreadCard => OpponentCard.IsUnread;

    private IEnumerable<HudButton> Buttons => [.. SpellCards, .. MinionButtons, AbilityButton, WorldEnchantButton, Player.Portrait, Opponent.Portrait];

    public void OnEndTurnButtonClick() => EndTurnButtonClick?.Invoke();

    public void OnForfeitButtonClick() => ForfeitButtonClick?.Invoke();

    public void ToggleHudVisual(bool visible) => (Visuals.Alpha, Visuals.TakesPointer) = (visible ? 1 : 0, visible);

    public FrameTask? FadeTransition(bool fadeIn, float fadeTime) => Fade.Begin(fadeIn, fadeTime);

    public void ShowObjectives()
    {
        ToggleHudVisual(false);
        if (GamePlayEngine.Battle.Type == EBattleType.Training)
        {
            Objectives.Intro();
        }
    }

    public FrameTask? HideObjectives() => Objectives.Outro();

    public void StartPlayerTurn(bool isTutorialInProgress)
    {
        CharacterTurns.StartPlayerTurn(isTutorialInProgress);
        StartTurn(isPlayers: true);
    }

    public void StartOpponentTurn()
    {
        CharacterTurns.StartOpponentTurn();
        StartTurn(isPlayers: false);
    }

    public void AnnounceForfeit(bool isGone) => CharacterTurns.AnnounceForfeit(isGone);

    public void PushEmote(bool isLocal, TextureId texture) => (isLocal ? PlayerEmote : OpponentEmote).PushEmote(texture);

    public void ToggleHudInput(bool interactable) => Visuals.TakesPointer = interactable;

    public void ToggleAllCardSelection(bool isSelected) => SpellCards.ForEach(card => card.ShowChosen(isSelected));

    public void ToggleInfiniteTimeVisual(bool active) => Timer.ToggleInfiniteTimeVisual(active);

    /// <summary>For a rule that holds on the whole board. No map has one, so its button stays hidden.</summary>
    public void SetWorldEnchantData(string titleTerm, string descriptionTerm, TextureId texture, bool isDay)
    {
        WorldEnchantTooltip.SetupWorldEnchantData(titleTerm, descriptionTerm);
        WorldEnchantButton.SetupWorldEnchantData(texture, isDay);
    }

    /// <summary>In place of any other, until the button is left.</summary>
    /// <param name="fill">Writes what it tells, now and whenever that may have changed; none for what always holds.</param>
    public void ShowTooltip(HudTooltip tooltip, HudButton button, Action? fill = null) => ShowTooltip(tooltip, button, fill, () => button.Area.Bounds.Center);

    /// <summary>Shows the tooltip of a piece on the board, until <see cref="HideBoardTooltip"/>.</summary>
    /// <param name="place">On the screen, to which the tooltip's arrow points.</param>
    /// <inheritdoc cref="ShowTooltip(HudTooltip, HudButton, Action?)"/>
    public void ShowBoardTooltip(HudTooltip tooltip, Action fill, Func<Vector2> place) => ShowTooltip(tooltip, button: null, fill, place);

    public void RefreshTooltip() => inspected?.Fill?.Invoke();

    /// <param name="isOpen">Whether a press in the player's own turn still counts.</param>
    public void ShowTurn(bool isOpen, bool isEnded)
    {
        Hand.Shift = !IsPlayerTurn ? waitingShift : isOpen ? ColorShift.None : ColorShift.NotNow;
        CharacterTurns.EndTurnButton.IsChosen = isEnded;
        CharacterTurns.EndTurnButton.Interactable = !IsPlayerTurn || isOpen || isEnded;
    }

    public void HideBoardTooltip() => HideTooltipOf(button: null);

    protected override IEnumerator Initialize_Internal()
    {
        if (ViewInfo is CoveredHudViewInfo)
        {
            ToggleHudVisual(false);
            Fade.Cover();
        }

        var isBeginner = GamePlayEngine.Battle.Type == EBattleType.Tutorial;
        foreach (var button in Buttons)
        {
            button.KeepsLongPress = isBeginner;
            button.InspectionEnded += () => HideTooltipOf(button);
        }

        WorldEnchantButton.Inspected += () => ShowTooltip(WorldEnchantTooltip, WorldEnchantButton);
        yield break;
    }

    private void ShowTooltip(HudTooltip tooltip, HudButton? button, Action? fill, Func<Vector2> place)
    {
        inspected?.Tooltip.Hide();
        inspected = (tooltip, button, fill);
        fill?.Invoke();
        tooltip.ShowAt(place);
    }

    private void HideTooltipOf(HudButton? button)
    {
        if (inspected is { } shown && shown.Button == button)
        {
            shown.Tooltip.Hide();
            inspected = null;
        }
    }

    private void StartTurn(bool isPlayers)
    {
        IsPlayerTurn = isPlayers;
        Timer.ShowTurn(isPlayers);
        OpponentCard.Dismiss();
        FloatingAlert.Hide();
        Platform.Interface.Pointer.CancelClick();
        TurnStarted?.Invoke();
    }
}
