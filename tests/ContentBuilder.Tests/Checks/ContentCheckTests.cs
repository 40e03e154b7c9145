using Fennow.ContentBuilder.Checks;
using Fennow.Game.Core;

namespace Fennow.ContentBuilder.Tests.Checks;

public class ContentCheckTests
{
    [Fact]
    public void The_content_has_no_faults()
    {
        var findings = ContentCheck.Run(Installation.AuthoredContent, Installation.BuiltContent);

        Assert.True(findings.Count == 0, string.Join('\n', findings));
    }
}
