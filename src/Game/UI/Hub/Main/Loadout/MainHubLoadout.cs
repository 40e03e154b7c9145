/*
 * Joins the preset module to the deck widgets, the 3D hero stage and the detail prompts. The
 * constructor wires screen clicks and module events. Show redraws everything from the current
 * preset, while card, progression and inventory events redraw only the cards. Update needs calling
 * every frame, so that the stage renders only while the hub is drawn. Preset data is read from the
 * modules anew at each use, so nothing here can go stale between two presets.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Meta.Progression;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Hub.Main.Loadout;

/// <summary>Keeps the hub showing the current preset, with its hero on the stage, and opens the details of its parts.</summary>
internal sealed class MainHubLoadout
{
    private readonly MainHubDeck deck;
    private readonly ICardModule cardModule = GameEngine.Module<ICardModule>();
    private readonly IPresetModule presetModule = GameEngine.Module<IPresetModule>();
    private readonly IUIModelRendererModule stage = GameEngine.Module<IUIModelRendererModule>();
    private readonly IUIModule uiModule = GameEngine.Module<IUIModule>();

    /// <summary>
    /// What the previous Update was told. It starts false, so the first drawn frame counts as a
    /// change and enables rendering.
    /// </summary>
    private bool wasHubDrawn;

    public MainHubLoadout(MainHubScreenController hub, MainHubScreenView screen)
    {
        deck = screen.Deck;
        screen.DeckSelectionButtonClicked += SelectPreset;
        screen.HeroButtonClicked += OpenHero;
        screen.Minion1ButtonClicked += () => OpenHireling(0);
        screen.Minion2ButtonClicked += () => OpenHireling(1);
        screen.ActiveAbilityButtonClicked += () => OpenAbility(presetModule.CurrentActiveAbility());
        screen.PassiveAbilityButtonClicked += () => OpenAbility(presetModule.CurrentPassiveAbility());
        screen.DeckPreviewSlotClicked += OpenSpell;
        // These three events lead to ShowCards and not to Show, so a changed card does not set the
        // hero's model again.
        hub.Subscribe(ShowCards, CardModule.onCardUpdate);
        hub.Subscribe(ShowCards, ProgressionModule.update);
        hub.Subscribe(ShowCards, InventoryModule.update);
    }

    private HeroDefinition Hero => presetModule.CurrentHero.HeroDefinition;

    public void Show()
    {
        deck.SetSelectedDeck(presetModule.CurrentPreset);
        ShowHero();
        deck.ActiveAbility.Show(presetModule.CurrentActiveAbility());
        deck.PassiveAbility.Show(presetModule.CurrentPassiveAbility());
        ShowCards();
    }

    /// <summary>The hub is only hidden behind what fills the screen, and there its hero would cost half of each frame.</summary>
    public void Update(bool isHubDrawn)
    {
        // Acts only when the value changes, not on each frame.
        if (isHubDrawn && !wasHubDrawn)
        {
            stage.EnableRendering();
        }
        else if (wasHubDrawn && !isHubDrawn)
        {
            // The model is kept, because the branch above only enables rendering and does not set
            // a model again.
            stage.DisableRendering(destroyModel: false);
        }

        wasHubDrawn = isHubDrawn;
    }

    private void ShowHero()
    {
        // The hour is taken in the device's local time zone. The day includes DawnHour and
        // excludes DuskHour: with 7 and 19, 7:59 and 18:59 get the day skin, 19:00 the night skin.
        // A dusk at or before dawn leaves only the night skin. The choice is made when Show runs,
        // so a hub left open across dusk keeps its skin until the next Show.
        var hour = DateTimeOffset.FromUnixTimeMilliseconds(deck.Platform.Clock.Epoch).ToLocalTime().Hour;
        var skin = hour >= deck.DawnHour && hour < deck.DuskHour ? Hero.CurrentEquippedDaySkin : Hero.CurrentEquippedNightSkin;
        stage.SetModel3D(skin, enableRendering: true);
        deck.SetHeroData(Hero.PortraitLowRes, Hero.HeroName);
    }

    private void ShowCards()
    {
        // The preset must hold at least two hirelings.
        deck.Hireling1.Show(CardVisualData.Of(presetModule.CurrentHirelings[0]));
        deck.Hireling2.Show(CardVisualData.Of(presetModule.CurrentHirelings[1]));
        // Cards are paired with the preview slots in order, and the pairing stops at the shorter
        // list; a slot without a card keeps what it showed before.
        deck.SetDeckPreviewData(presetModule.CurrentDeck.CardIds.Select(id => CardVisualData.Of(cardModule[id])));
    }

    private void SelectPreset(int index)
    {
        // The selection must come before Show, which reads everything from the current preset.
        // Show then marks the toggle without triggering its events, so it does not lead back here.
        presetModule.SelectPreset(index);
        presetModule.SavePresets(forced: false);
        Show();
    }

    private void OpenHero() =>
        Open(EScreen.DeckBuildingHeroLorePrompt, new DeckBuildingHeroLorePromptControllerInfo(Hero.HeroId, GameEngine.Module<IProgressionModule>().CurrentLevel));

    private void OpenHireling(int index) =>
        Open(EScreen.DeckBuildingHirelingDetailsPrompt, new DeckBuildingHirelingDetailsPromptControllerInfo(presetModule.CurrentHirelings[index]));

    private void OpenAbility(AbilityDefinition ability) =>
        Open(EScreen.DeckBuildingAbilityDetailsPrompt, new DeckBuildingAbilityDetailsPromptControllerInfo(ability));

    /// <summary>
    /// The index is a position in the deck, not a card id: 0 opens the first card of CardIds.
    /// </summary>
    private void OpenSpell(int index) =>
        Open(EScreen.DeckBuildingSpellDetailsPrompt, new DeckBuildingSpellDetailsPromptControllerInfo(cardModule[presetModule.CurrentDeck.CardIds[index]]));

    private void Open(EScreen prompt, IScreenControllerInfo info) => uiModule.ShowView(prompt, EViewLayer.Prompt, info);
}
