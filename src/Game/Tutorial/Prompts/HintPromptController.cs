using System.Collections;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>Title and text are translated already.</summary>
public sealed record HintPromptControllerInfo(EHintSide Side, string Title, string Text, IHintPromptPositioner Positioner, bool ShowTapToContinue)
    : IScreenControllerInfo;

/// <summary>A few words over the match or a menu, which stay usable. Whoever shows it closes it.</summary>
public sealed class HintPromptController : ScreenController<HintPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.DisplayHint(Info<HintPromptControllerInfo>());
        yield break;
    }
}

/// <summary>Holds a panel for each <see cref="EHintSide"/>.</summary>
public sealed class HintPromptView : ScreenView
{
    public List<HintPrompt> Prompts { get; } = [];

    /// <summary>The panel that stands near what it is about, if one does.</summary>
    public HintPrompt? Near => Prompts.Find(static prompt => prompt is { Floats: true, Object.IsActive: true });

    public void DisplayHint(HintPromptControllerInfo info) => Prompts.ForEach(prompt => prompt.Show(info));
}
