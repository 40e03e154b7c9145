/*
 * Gives SoundCheck.Check one sound item as text and expects a finding for each of its two faulty
 * settings.
 */
using Fennow.ContentBuilder.Checks;

namespace Fennow.ContentBuilder.Tests.Checks;

public class SoundCheckTests
{
    [Fact]
    public void Settings_that_nobody_would_hear_are_refused()
    {
        const string Item = """
            { "internalName": "Knock", "volume": 0.5, "maxInstanceCount": 2,
              "pickMode": "Sequence",
              "subItems": [{ "clipPath": "sounds/clips/Knock_1", "pitchShift": 3 }] }
            """;

        var findings = SoundCheck.Check("sounds/items/Knock.json", Item);

        Assert.Equal([("pickMode", 2), ("pitchShift", 3)], findings.Select(static finding => (finding.Place, finding.Line)));
    }
}
