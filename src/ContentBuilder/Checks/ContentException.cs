namespace Fennow.ContentBuilder.Checks;

/// <summary>Ends the build: the content is not right.</summary>
public sealed class ContentException(IReadOnlyList<Finding> findings)
    : Exception(string.Join(Environment.NewLine, findings))
{
    public IReadOnlyList<Finding> Findings => findings;

    public static void ThrowIfAny(IReadOnlyList<Finding> findings)
    {
        if (findings.Count > 0)
            throw new ContentException(findings);
    }
}
