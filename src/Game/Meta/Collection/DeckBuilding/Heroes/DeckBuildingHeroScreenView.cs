/*
 * Passes presses on to the controller as events and shows what the controller sends back. Each
 * tile of the hero list is bound to its own hero, so one event serves them all. The day and night
 * toggle works both ways: a press raises NightDayToggleClicked, and the controller answers with
 * UpdateNightDayToggle.
 */
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Collection.DeckBuilding.Abilities;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Heroes;

/// <summary>What stands around the hero's stage: its name, its two abilities, and the other heroes.</summary>
public sealed class DeckBuildingHeroScreenView : ScreenView
{
    public event Action? InfoButtonClicked;

    public event Action? SkinButtonClicked;

    public event Action? ChangeAbilitiesClicked;

    /// <summary>True for the day.</summary>
    public event Action<bool>? NightDayToggleClicked;

    /// <summary>
    /// Carries the hero of the pressed tile, whereas InfoButtonClicked carries none and stands for
    /// the preset's current hero.
    /// </summary>
    public event Action<HeroData>? HeroInfoButtonClicked;

    public required HeroTitle HeroTitle { get; set; }

    public required DeckBuildingAbilityButton ActiveAbility { get; set; }

    public required DeckBuildingAbilityButton PassiveAbility { get; set; }

    public required Repeater HeroesContainer { get; set; }

    /// <summary>On by day.</summary>
    public required UToggleButton NightDayToggle { get; set; }

    public required TextureItem ClockCycleIcon { get; set; }

    public required Text ClockCycleTxt { get; set; }

    /// <summary>
    /// The event is read at the moment of the press, not when the tile is set up, so handlers added
    /// after the list was filled are still reached.
    /// </summary>
    public void SetHeroList(IEnumerable<HeroData> heroes) =>
        HeroesContainer.Show(heroes, (DeckBuildingHeroSelection item, HeroData hero) => item.Setup(hero, () => HeroInfoButtonClicked?.Invoke(hero)));

    /// <summary>Without raising <see cref="NightDayToggleClicked"/>.</summary>
    public void UpdateNightDayToggle(ClockVisualEntry cycle)
    {
        // Events stay off because the controller calls this while handling the toggle; raising
        // them would lead back into SetClockCycle. An entry for Day turns the toggle on, one for
        // Night turns it off.
        NightDayToggle.SetToggleValue(cycle.ClockCycle == EClockCycle.Day, triggerEvents: false);
        ClockCycleIcon.UpdateTexture(cycle.IconTextureId);
        ClockCycleTxt.Term = cycle.ClockCycleLocId;
    }

    public void OnInfoButtonClick() => InfoButtonClicked?.Invoke();

    public void OnSkinButtonClick() => SkinButtonClicked?.Invoke();

    public void OnChangeAbilitiesClick() => ChangeAbilitiesClicked?.Invoke();

    public void OnNightDayToggle(bool isDay) => NightDayToggleClicked?.Invoke(isDay);
}
