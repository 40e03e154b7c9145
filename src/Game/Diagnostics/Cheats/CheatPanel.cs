/*
 * Shows one category of cheats at a time, with a row from the matching template for each cheat.
 * Setup, RefreshCheats and a real change in SwitchCategory all lead to UpdateSelectedCategory,
 * which destroys the old rows, builds new ones and marks the selected one last. The two indices
 * are kept while the panel is hidden and when its rows are rebuilt, which is how it returns to its
 * place. They must fit the dictionary, so RefreshCheats limits them after a removal.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics.Cheats;

/// <summary>Shows the cheats of one category, a row for each. It opens again where it was closed.</summary>
public sealed class CheatPanel : Component
{
    private readonly List<CheatItemBase> items = [];
    private OrderedDictionary<string, List<CheatData>> cheatsByCategory = [];
    private CheatPanelCustomizationSettings customizationSettings = new();
    private Action? closeCallback;
    private int currentCategoryIndex;
    private int currentCheatIndex;

    public required Image BackgroundImage { get; set; }

    public required Text CategoryText { get; set; }

    public required SceneObject PreviousCategoryBtn { get; set; }

    public required SceneObject NextCategoryBtn { get; set; }

    public required SceneObject ItemsContainer { get; set; }

    public required Template NoInputRow { get; set; }

    public required Template BoolRow { get; set; }

    public required Template StringRow { get; set; }

    public required Template DropdownRow { get; set; }

    public required Template SliderRow { get; set; }

    public void Setup(OrderedDictionary<string, List<CheatData>> cheats, CheatPanelCustomizationSettings settings, Action close)
    {
        (cheatsByCategory, customizationSettings, closeCallback) = (cheats, settings, close);
        BackgroundImage.Color = settings.BackgroundColor;
        Get<CanvasGroup>()?.Alpha = settings.Alpha;
        if (settings.IsHalfPanel)
        {
            var area = BackgroundImage.Area;
            (area.AnchorMin, area.AnchorMax) = Platform.Screen.Width < Platform.Screen.Height
                ? (new Vector2(0, 0.5f), Vector2.One)
                : (Vector2.Zero, new Vector2(0.5f, 1));
        }

        UpdateSelectedCategory();
    }

    public void RefreshCheats(OrderedDictionary<string, List<CheatData>> cheats)
    {
        cheatsByCategory = cheats;
        currentCategoryIndex = Math.Min(currentCategoryIndex, Math.Max(0, cheats.Count - 1));
        // With three cheats and the last one selected, removing one gives Min(2, 1) = 1, the new
        // last row. An empty dictionary needs its own case because GetAt(0) would throw. No
        // category may have an empty list, or the index would become -1.
        currentCheatIndex = cheats.Count == 0 ? 0 : Math.Min(currentCheatIndex, cheats.GetAt(currentCategoryIndex).Value.Count - 1);
        UpdateSelectedCategory();
    }

    public void SwitchCategory(int direction)
    {
        var next = Wrap(currentCategoryIndex + direction, cheatsByCategory.Count);
        // With a single category Wrap leads back to the same index, and the rows then stay as they
        // are instead of being rebuilt.
        if (next != currentCategoryIndex)
        {
            (currentCategoryIndex, currentCheatIndex) = (next, 0);
            UpdateSelectedCategory();
        }
    }

    public void SwitchCheat(int direction) => UpdateSelectedCheat(Wrap(currentCheatIndex + direction, items.Count));

    public void ButtonCloseClicked() => closeCallback?.Invoke();

    /// <summary>
    /// A step past either end comes out at the other: with three entries, -1 gives 2 and 3 gives 0.
    /// A count of 0 gives 0, not -1.
    /// </summary>
    private static int Wrap(int index, int count) => index < 0 ? Math.Max(0, count - 1) : index < count ? index : 0;

    private void UpdateSelectedCategory()
    {
        PreviousCategoryBtn.SetActive(cheatsByCategory.Count > 1);
        NextCategoryBtn.SetActive(cheatsByCategory.Count > 1);
        items.ForEach(static item => item.Object.Destroy());
        items.Clear();
        // The old rows are gone by now, so an empty dictionary leaves just the notice.
        if (currentCategoryIndex >= cheatsByCategory.Count)
        {
            CategoryText.Value = "No cheats";
            Platform.Log.Warning("CheatPanel: The category could not be accessed or there is no categories at all.");
            return;
        }

        (CategoryText.Value, var cheats) = cheatsByCategory.GetAt(currentCategoryIndex);
        foreach (var cheat in cheats)
        {
            var item = TemplateOf(cheat).Instantiate<CheatItemBase>(Platform, ItemsContainer);
            // The row is added only below, so items.Count is its index here: rows 0 and 2 take
            // ItemColor2, row 1 takes ItemColor1.
            var color = items.Count % 2 == 0 ? customizationSettings.ItemColor2 : customizationSettings.ItemColor1;
            item.Setup(cheat, color, customizationSettings.ItemSelectedColor);
            items.Add(item);
        }

        // Setup has painted each new row as unselected, so the remembered one must be marked
        // again.
        UpdateSelectedCheat(currentCheatIndex);
    }

    private void UpdateSelectedCheat(int newCheatIndex)
    {
        // The old row has to be unselected before the index changes. An index without a row gives
        // null, so a panel without rows passes through unharmed.
        items.ElementAtOrDefault(currentCheatIndex)?.UnselectCheat();
        currentCheatIndex = newCheatIndex;
        items.ElementAtOrDefault(currentCheatIndex)?.SelectCheat();
    }

    private Template TemplateOf(CheatData cheat) => cheat switch
    {
        CheatDataNoInput => NoInputRow,
        CheatDataBoolInput => BoolRow,
        CheatDataStringInput => StringRow,
        CheatDataDropdownInput => DropdownRow,
        CheatDataSliderInput => SliderRow,
        _ => throw new ArgumentOutOfRangeException(nameof(cheat), cheat, "The panel has no row for this kind of cheat."),
    };
}
