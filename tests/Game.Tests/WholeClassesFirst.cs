using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Fennow.Game.Tests.WholeClassesFirst", "Fennow.Game.Tests")]

namespace Fennow.Game.Tests;

/// <summary>
/// Starts the classes, which take up to minutes, before the single cases of every <see cref="ParallelTheoryAttribute"/>: these
/// are short and fill the cores until the end.
/// </summary>
public sealed class WholeClassesFirst : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderBy(static collection => collection.DisplayName.Contains('(', StringComparison.Ordinal));
}
