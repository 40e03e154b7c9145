/*
 * Draws a chapter's story. ShowChapter sets the backdrop and the heading, and ShowDialogue then
 * puts up one line with its speaker. The view keeps no place in the story: clicks leave it as
 * events, and CampaignChapterPromptController counts the lines, picks the next one and decides
 * when to close.
 */
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Display;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Progression.Campaign.Prompts;

/// <summary>One speaker at a time, large before the chapter's land.</summary>
public sealed class CampaignChapterPromptView : ScreenView
{
    public event Action? OnCancel;

    /// <summary>The player wants the next line.</summary>
    public event Action? OnChangeChapter;

    public event Action? OnSkip;

    public required TextureItem Sky { get; set; }

    public required CoversWidth Land { get; set; }

    public List<TextureItem> Parts { get; } = [];

    public required Text ChapterNumberText { get; set; }

    public required Text ChapterTitleText { get; set; }

    public required Speaker Left { get; set; }

    public required Speaker Right { get; set; }

    public required SceneObject CancelButton { get; set; }

    /// <param name="number">None for the ending.</param>
    public void ShowChapter(ChapterDefinition definition, int? number)
    {
        Sky.UpdateTexture(definition.Sky);
        // Zip ends with the shorter of the two, so parts beyond the definition's sprites keep the
        // texture they had, and sprites beyond the parts are not drawn.
        foreach (var (part, sprite) in Parts.Zip(definition.Land))
        {
            part.UpdateTexture(sprite);
        }

        Land.Shown = definition.StoryAt;
        ChapterTitleText.Term = definition.TitleId;
        // The controller passes null for a story beyond the last chapter: with 5 chapters, story 6
        // takes the ending's term.
        ChapterNumberText.SetTerm(number is null ? "Screens/Campaign/ending" : "Screens/Campaign/chapter", ("number", number));
    }

    public void ShowDialogue(DialogueEntry entry)
    {
        // The entry's side decides who is filled and who is hidden: Left gives (Left, Right), and
        // any other value gives (Right, Left). Hiding the other each time leaves one speaker on
        // show when the side changes between two lines.
        var (speaker, other) = entry.DialogueSide == EDialogueImageSide.Left ? (Left, Right) : (Right, Left);
        other.Animator.Object.SetActive(false);
        speaker.Animator.Object.SetActive(true);
        speaker.Animator.Play("Enter");
        speaker.Figure.UpdateTexture(entry.HeroTextureId);
        speaker.NameTxt.Term = entry.NameId;
        speaker.Description.Term = entry.DialogueId;
    }

    public void OnCancelClick() => OnCancel?.Invoke();

    public void OnContinueClick() => OnChangeChapter?.Invoke();

    public void OnSkipClick() => OnSkip?.Invoke();

    [WidgetGroup]
    public sealed class Speaker
    {
        public required Animator Animator { get; set; }

        public required TextureItem Figure { get; set; }

        public required Text NameTxt { get; set; }

        public required Text Description { get; set; }
    }
}
