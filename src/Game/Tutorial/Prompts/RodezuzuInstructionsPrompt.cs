using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

public enum EInstructionStep
{
    Chest = 0,
    Deck = 1,
    Training = 2,
    ZoraCampaign = 3,
}

/// <param name="Description">Translated already.</param>
/// <param name="AllowSkip">Whether it says that a press goes on.</param>
public sealed record RodezuzuInstructionsPromptControllerInfo(EInstructionStep InstructionStep, string Description, bool AllowSkip = false)
    : IScreenControllerInfo;

/// <summary>Rodezuzu says what comes next. Whoever shows it closes it.</summary>
public sealed class RodezuzuInstructionsPromptController : ScreenController<RodezuzuInstructionsPromptView>
{
    protected override IEnumerator Initialize_Internal()
    {
        Screen.DisplayInstruction(Info<RodezuzuInstructionsPromptControllerInfo>());
        yield break;
    }
}

/// <summary>Holds a panel for each <see cref="EInstructionStep"/>.</summary>
public sealed class RodezuzuInstructionsPromptView : ScreenView
{
    public List<InstructionStepEntry> Instructions { get; } = [];

    public required SceneObject SkipLayout { get; set; }

    public void DisplayInstruction(RodezuzuInstructionsPromptControllerInfo info)
    {
        var entry = Instructions.First(entry => entry.Step == info.InstructionStep);
        entry.Description.Value = info.Description;
        entry.Object.SetActive(true);
        SkipLayout.SetActive(info.AllowSkip);
    }
}

/// <summary>The panel of one instruction.</summary>
public sealed class InstructionStepEntry : Component
{
    public EInstructionStep Step { get; set; }

    public required Text Description { get; set; }
}
