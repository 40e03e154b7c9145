namespace Fennow.ContentBuilder.Building;

/// <summary>A part of the build that is done again only when something that it reads has changed.</summary>
/// <param name="Name">Tells the step apart from the others.</param>
/// <param name="Sources">The files it reads.</param>
/// <param name="Run">Writes its files through the output that it is given.</param>
public sealed record BuildStep(string Name, IReadOnlyList<string> Sources, Action<StepOutput> Run)
{
    /// <summary>The folder of the builder's code that the result depends on; empty means all of it.</summary>
    public string Code { get; init; } = "";

    /// <summary>What else decides the result, for instance names that were found in other files.</summary>
    public string Facts { get; init; } = "";
}
