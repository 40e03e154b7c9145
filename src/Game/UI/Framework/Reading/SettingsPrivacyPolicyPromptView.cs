/*
 * Sets the title by its term and gives the page a function that looks the text up, so that the
 * page can compose it again in a new language.
 */
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Reading;

/// <summary>A title over a long text.</summary>
public sealed class SettingsPrivacyPolicyPromptView : ScreenView
{
    public required Text TitleTxt { get; set; }

    public required ScrollingText Page { get; set; }

    public void SetTexts(string titleTerm, string textTerm)
    {
        TitleTxt.Term = titleTerm;
        Page.Show(texts => texts[textTerm]);
    }
}
