/*
 * Carries findings out of a build step as one exception whose message has a finding on each line;
 * ThrowIfAny lets an empty collection pass.
 */
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Checks;

/// <summary>Ends the build: the content is not right.</summary>
public sealed class ContentException(IReadOnlyCollection<Finding> findings)
    : Exception(string.Join(Environment.NewLine, findings))
{
    public IReadOnlyCollection<Finding> Findings => findings;

    public static void ThrowIfAny(IReadOnlyCollection<Finding> findings)
    {
        if (findings.Count > 0)
        {
            throw new ContentException(findings);
        }
    }
}
