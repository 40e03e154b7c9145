/*
 * Keeps the cheats in lists by category and owns the one panel that shows them. The public Add
 * methods wrap their arguments in the record of the matching kind and hand it to AddCheat, which
 * decides whether it is kept. Initialize_Internal loads the configuration and then the panel's
 * template, and ToggleCheatPanel builds the panel from it on the first call, so toggling before
 * the template is loaded throws. The panel gets the dictionary and ToggleCheatPanel as its close
 * callback, so the key and the close button take the same path.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Templates;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tutorial;

namespace Fennow.Game.Diagnostics.Cheats;

/// <inheritdoc cref="ICheatModule"/>
public sealed class CheatModule(AssetPath moduleConfigPath) : BaseModule(moduleConfigPath), ICheatModule
{
    /// <summary>
    /// Ordered, because the panel reaches the categories by index; a new category goes to the end.
    /// </summary>
    private readonly OrderedDictionary<string, List<CheatData>> cheatsByCategory = [];
    private Template? panelTemplate;
    private CheatPanel? cheatPanelInstance;
    private CheatPanelToggler_LegacyInputManager? toggler;

    public event Action? OnCheatPanelOpened;

    public event Action? OnCheatPanelClosed;

    public override string Id => nameof(ICheatModule);

    public override long InitTimeout => -1;

    public CheatModuleConfig Config { get; private set; } = new();

    /// <summary>What <see cref="OnCharacterXpSet"/> was told last.</summary>
    public string SelectedXp { get; private set; } = "";

    private static Log Log => GameEngine.Platform.Log;

    private static ITutorialModule Tutorial => GameEngine.Module<ITutorialModule>();

    public CheatData AddCheatNoInput(string name, string category, Action action) => AddCheat(new CheatDataNoInput(name, category, action));

    public CheatData AddCheatBoolInput(string name, string category, Action<bool> action, Func<bool> getCheatDefaultValue) =>
        AddCheat(new CheatDataBoolInput(name, category, action, getCheatDefaultValue));

    public CheatData AddCheatStringInput(string name, string category, Action<string> action, Func<string> getStringDefaultValue) =>
        AddCheat(new CheatDataStringInput(name, category, action, getStringDefaultValue));

    public CheatData AddCheatDropdownInput(
        string name, string category, Action<string> action, Func<IReadOnlyList<string>> getDropdownValues, Func<string> getDropdownDefaultValue) =>
        AddCheat(new CheatDataDropdownInput(name, category, action, getDropdownValues, getDropdownDefaultValue));

    public CheatData AddCheatSliderInput(
        string name,
        string category,
        Action<float> action,
        Func<float> getSliderDefaultValue,
        float sliderMinValue,
        float sliderMaxValue,
        float sliderSnapValue,
        bool useWholeNumbers) =>
        AddCheat(new CheatDataSliderInput(name, category, action, getSliderDefaultValue, sliderMinValue, sliderMaxValue, sliderSnapValue, useWholeNumbers));

    public void RemoveCheat(CheatData cheatData)
    {
        if (!Holds(cheatData))
        {
            Log.Warning($"CheatModule: The cheat ({cheatData.Name}) could not be removed because it does not exist in category ({cheatData.Category})");
            return;
        }

        var cheats = cheatsByCategory[cheatData.Category];
        // Records are equal by what they hold, and so is the refused double of a cheat.
        cheats.RemoveAll(cheat => ReferenceEquals(cheat, cheatData));
        // An empty list left here would give the panel a category without rows, and its
        // RefreshCheats would work out a cheat index of -1.
        if (cheats.Count == 0)
        {
            cheatsByCategory.Remove(cheatData.Category);
        }

        // Unlike adding, removal is allowed while the panel is open, so its rows have to be
        // rebuilt now. Before the first opening there is no panel to refresh.
        cheatPanelInstance?.RefreshCheats(cheatsByCategory);
    }

    public void ToggleCheatPanel()
    {
        // Built when it is first asked for, which in a player's game is never.
        var panel = cheatPanelInstance ??= BuildPanel();
        if (IsCheatPanelDisplayed())
        {
            panel.Object.SetActive(false);
            // Raised after the panel is hidden, so a listener finds it closed and can add cheats.
            OnCheatPanelClosed?.Invoke();
            return;
        }

        panel.Object.SetActive(true);
        // Repeated at each opening, since AddCheat does not tell the panel about cheats that came
        // in while it was closed.
        panel.Setup(cheatsByCategory, Config.CustomizationSettings, ToggleCheatPanel);
        OnCheatPanelOpened?.Invoke();
    }

    public bool IsCheatPanelDisplayed() => cheatPanelInstance is { Object.IsActiveSelf: true };

    /// <summary>For a cheat that sets a hero's experience. The game has none.</summary>
    public void OnCharacterXpSet(string xp)
    {
        SelectedXp = xp;
        Log.Info($"selectedXp: {xp}\n");
    }

    public override void Dispose()
    {
        cheatPanelInstance?.Object.Destroy();
        // Without this, the ??= in ToggleCheatPanel would go on using the destroyed panel.
        cheatPanelInstance = null;
        base.Dispose();
    }

    /// <summary>The services take nobody back to before the first start, which leads to the introduction anyway.</summary>
    internal static void SkipTo(ETutorialMainStep step) => Tutorial.SkipToStep(step == ETutorialMainStep.FirstTime ? ETutorialMainStep.Introduction : step);

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<CheatModuleConfig>(loaded => Config = loaded);
        // Has to follow the line above, as the template's path comes from the configuration loaded
        // there.
        yield return LoadAsset<Template>(Config.CheatPanelPrefab, loaded => panelTemplate = loaded);
        if (DeveloperTools.IsOn)
        {
            // A second toggler would answer the same key press and close the panel that the first
            // had just opened, so a repeated initialisation keeps the existing one.
            toggler ??= GameEngine.AddComponent<CheatPanelToggler_LegacyInputManager>();
        }

        if (DeveloperTools.MayWriteToServices)
        {
            // The dropdown lists the names of the steps, and OnTutorialDropdownSet parses the
            // chosen name back into its step.
            AddCheatDropdownInput("Skip To Tutorial Step", "Default", OnTutorialDropdownSet, Enum.GetNames<ETutorialMainStep>, GetCurrentTutorialStep);
        }
    }

    private static string GetCurrentTutorialStep() => $"{Tutorial.CurrentMainStep}";

    private static void OnTutorialDropdownSet(string step)
    {
        SkipTo(Enum.Parse<ETutorialMainStep>(step));
        Log.Info($"Set tutorial step: {step}\nRelaunch to see effect.\n");
    }

    /// <summary>
    /// Gives the cheat back even when it was refused, so the result does not show whether it was
    /// kept; only the warning in the log does.
    /// </summary>
    private CheatData AddCheat(CheatData cheatData)
    {
        if (IsCheatPanelDisplayed())
        {
            Log.Warning("CheatModule: Cannot add new cheat while the cheat panel is displayed.");
        }
        else if (Holds(cheatData))
        {
            Log.Warning($"CheatModule: A cheat with the same name ({cheatData.Name}) already exists in this category ({cheatData.Category})");
        }
        else if (!cheatsByCategory.TryAdd(cheatData.Category, [cheatData]))
        {
            // TryAdd fails when the category exists already, and the cheat then goes to the end of
            // its list, which is also the order of the rows.
            cheatsByCategory[cheatData.Category].Add(cheatData);
        }

        return cheatData;
    }

    /// <summary>
    /// Compares names with regard to case and within one category, so two categories may each have
    /// a cheat of the same name.
    /// </summary>
    private bool Holds(CheatData cheatData) =>
        cheatsByCategory.TryGetValue(cheatData.Category, out var cheats) && cheats.Exists(cheat => cheat.Name == cheatData.Name);

    private CheatPanel BuildPanel()
    {
        var template = panelTemplate ?? throw new InvalidOperationException("The cheat module has not started yet.");
        var panel = template.Instantiate<CheatPanel>(GameEngine.Platform);
        // ToggleCheatPanel takes an active panel for an open one. Left active, the new panel would
        // be closed by the very call that built it.
        panel.Object.SetActive(false);
        panel.Object.SurviveSceneChanges();
        return panel;
    }
}
