/*
 * Makes one slip in a configuration of the training battles and expects TrainingCheck.Run to tell
 * it. A row names the configuration without folder and extension, then the text, its replacement
 * and a piece of the message.
 */
using Fennow.ContentBuilder.Checks;

namespace Fennow.ContentBuilder.Tests.Checks;

/// <summary>Each case makes one slip in the pages, hints or suggestions of the training battles.</summary>
public sealed class TrainingCheckTests
{
    [Theory]
    [InlineData("TutorialModuleConfig", "pages/Gems", "pages/Gmes", "There is no template screens/tutorial/pages/Gmes.")]
    [InlineData("TutorialModuleConfig", "'THIRD_BATTLE'", "'FIRST_BATTLE'", "THIRD_BATTLE has no pages.")]
    [InlineData("TutorialHintModuleConfig", "'GemDefinition'", "'Gem'", "There is no piece Gem.")]
    [InlineData("TutorialHintModuleConfig", "'tier1'", "'tier0'", "There is no tier tier0.")]
    [InlineData("ActionSuggestionModuleConfig", "'FX_TutorialFocus'", "'FX_Focus'", "There is no template effects/FX_Focus.")]
    public void A_slip_is_told(string config, string before, string after, string told)
    {
        var content = new EditedContent($"config/{config}.json", before, after);

        // Joining the findings lets the expected text stand in any of them, whatever else the slip
        // causes.
        Assert.Contains(told, string.Join('\n', TrainingCheck.Run(content, EditedContent.Definitions)));
    }
}
