/*
 * Runs the whole check over the authored and built content and expects no findings, then breaks
 * one view in memory and expects a single finding whose remedy names the nearest existing sound.
 */
using Fennow.ContentBuilder.Checks;
using Fennow.Engine.Templates;
using Fennow.Game.Core;

namespace Fennow.ContentBuilder.Tests.Checks;

public class ContentCheckTests
{
    [Fact]
    public void The_content_has_no_faults()
    {
        var findings = ContentCheck.Run(Installation.AuthoredContent, Installation.BuiltContent);

        // The joined findings are the failure message, so a red test lists them.
        Assert.True(findings.Count == 0, string.Join('\n', findings));
    }

    [Fact]
    public void A_view_that_names_a_missing_sound_is_told_what_was_meant()
    {
        var content = new EditedContent("screens/framework/PopupPrompt.xml", "</Screen>", "<Button clickSound='SFX_Eror'/></Screen>");
        var platform = ContentCheck.Open(content, Installation.BuiltContent);

        var finding = Assert.Single(platform.Assets.Get<Template>("screens/framework/PopupPrompt").Check(platform));

        Assert.Equal("Add it to a file in sound/, or write \"SFX_Error\".", finding.Remedy);
    }
}
