using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer(typeof(Fennow.Game.Tests.WholeClassesFirst))]

namespace Fennow.Game.Tests;

/// <summary>
/// Starts the classes, which take up to minutes, before the single cases of every <see cref="ParallelTheoryAttribute"/>: these
/// are short and fill the cores until the end.
/// </summary>
public sealed class WholeClassesFirst : ITestCollectionOrderer
{
    public IReadOnlyCollection<TTestCollection> OrderTestCollections<TTestCollection>(IReadOnlyCollection<TTestCollection> testCollections)
        where TTestCollection : ITestCollection =>
        [.. testCollections.OrderBy(static collection => collection.TestCollectionDisplayName.Contains('(', StringComparison.Ordinal))];
}
