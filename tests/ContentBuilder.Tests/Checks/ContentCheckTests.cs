using System.Runtime.CompilerServices;
using Fennow.ContentBuilder.Checks;

namespace Fennow.ContentBuilder.Tests.Checks;

public class ContentCheckTests
{
    [Fact]
    public void The_content_has_no_faults()
    {
        var findings = ContentCheck.Run(Path.Combine(Root(), "content"));

        Assert.True(findings.Count == 0, string.Join('\n', findings));
    }

    private static string Root([CallerFilePath] string file = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "..", "..", ".."));
}
