using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Progression.Campaign.Prompts;

/// <summary>Whose story to tell. Exactly one of the two callbacks runs, before the prompt closes.</summary>
/// <param name="OnChangeChapter">After the last line, or when the player skips to the end.</param>
/// <param name="OnCancel">When the player would rather stay where they are; with nothing to decide, they can only skip.</param>
public sealed record CampaignChapterPromptControllerInfo(int Chapter, Action? OnChangeChapter = null, Action? OnCancel = null) : IScreenControllerInfo;

/// <summary>Tells a chapter's story, or the ending, line by line.</summary>
public sealed class CampaignChapterPromptController : ScreenController<CampaignChapterPromptView>
{
    private IReadOnlyList<DialogueEntry> dialogues = [];
    private int currentDialogueIndex;

    private CampaignChapterPromptControllerInfo Story => Info<CampaignChapterPromptControllerInfo>();

    protected override IEnumerator Initialize_Internal()
    {
        var campaign = GameEngine.Module<ICampaignModule>();
        var definition = campaign.GetChapterDefinition(Story.Chapter);
        dialogues = definition.Dialogues;
        Screen.OnChangeChapter += Continue;
        Screen.OnSkip += () => Close(Story.OnChangeChapter);
        Screen.OnCancel += OnBack;
        Screen.CancelButton.SetActive(Story.OnCancel is not null);
        Screen.ShowChapter(definition, Story.Chapter <= campaign.MaxNumberOfChapters ? Story.Chapter : null);
        Screen.ShowDialogue(dialogues[0]);
        yield break;
    }

    protected override void OnBack() => Close(Story.OnCancel ?? Story.OnChangeChapter);

    private void Continue()
    {
        if (++currentDialogueIndex < dialogues.Count)
        {
            Screen.ShowDialogue(dialogues[currentDialogueIndex]);
        }
        else
        {
            Close(Story.OnChangeChapter);
        }
    }

    private void Close(Action? callback)
    {
        callback?.Invoke();
        CloseSelf();
    }
}
