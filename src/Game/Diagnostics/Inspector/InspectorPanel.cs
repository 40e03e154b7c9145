/*
 * Joins the controls of a developer window to InspectorCheat, which does the work. OnCreated fills
 * both drop-downs with enum names, and the handlers parse the chosen option back into its enum, so
 * an option has to stay the exact name of a member. The toggles stand for bits by their position
 * in the list, both when flags are read and when they are written.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Diagnostics.Inspector;

/// <summary>A button for each thing that the <see cref="InspectorCheat"/> does, and a field for each of its parameters.</summary>
public sealed class InspectorPanel : Component
{
    public required ToolWindow Window { get; set; }

    public required SceneObject TutorialStepRow { get; set; }

    public required DropDown SkipTo { get; set; }

    /// <summary>One for each bit of <see cref="EContextualTutorial"/>, from the lowest.</summary>
    public List<Toggle> Played { get; } = [];

    public required DropDown ScreenChoice { get; set; }

    public required Text Snapshots { get; set; }

    public required Template DevConsoleTemplate { get; set; }

    /// <summary>
    /// Made at first use and then kept, so the buttons that need an instance share one.
    /// </summary>
    private InspectorCheat Cheat => field ??= new InspectorCheat(Platform.Log);

    private EScreen ChosenScreen => Enum.Parse<EScreen>(ScreenChoice.Options[ScreenChoice.Value]);

    public void Init() => Cheat.Populate();

    public void RefreshGame() => Cheat.RefreshGame();

    public void RefreshStatuses()
    {
        Cheat.PopulateStatuses();
        // Shows at most the last three lists, each as its label and its number of statuses.
        Snapshots.Value = string.Join(", ", Cheat.SnapshotStatuses.TakeLast(3).Select(static list => $"{list.Label}: {list.Statuses.Count}"));
    }

    public void DoSkip() => Cheat.SetTutorialStep(Enum.Parse<ETutorialMainStep>(SkipTo.Options[SkipTo.Value]));

    public void ReadSaveData()
    {
        // Without flags to show, the toggles stay as they are.
        if (Cheat.ReadSaveData() is { } flags)
        {
            foreach (var (bit, toggle) in Played.Index())
            {
                toggle.IsOn = flags.HasFlag((EContextualTutorial)(1 << bit));
            }
        }
    }

    /// <summary>
    /// The way back from ReadSaveData: toggles 0 and 2 give 1 + 4 = 5. Each bit comes up once, so
    /// the sum equals a bitwise or.
    /// </summary>
    public void SetSaveData() => Cheat.SetSaveData((EContextualTutorial)Played.Select(static (toggle, bit) => toggle.IsOn ? 1 << bit : 0).Sum());

    public void Show() => InspectorCheat.ShowScreen(ChosenScreen);

    public void Hide() => InspectorCheat.HideScreen(ChosenScreen);

    public void OpenDevConsole()
    {
        Window.Object.SetActive(false);
        DevConsoleTemplate.Instantiate<DevConsole>(Platform).Show(onStart: null);
    }

    protected override void OnCreated()
    {
        TutorialStepRow.SetActive(DeveloperTools.MayWriteToServices);
        SkipTo.Options = Enum.GetNames<ETutorialMainStep>();
        var screens = Enum.GetNames<EScreen>().Order().ToList();
        ScreenChoice.Options = screens;
        // Looked up by name, because sorting parts the index from the enum's value.
        ScreenChoice.Value = screens.IndexOf(nameof(EScreen.PlayerInfoAuxiliary));
    }
}
