using Xunit.Abstractions;
using Xunit.Sdk;

namespace Fennow.Game.Tests;

/// <summary>
/// A theory whose cases run side by side, for a long table of slow ones; otherwise only classes do. Its data must be plain
/// values, such as numbers, texts and enumerations: the runner takes a table of anything else as one case.
/// </summary>
[XunitTestCaseDiscoverer("Fennow.Game.Tests.ParallelTheoryAttribute+Discoverer", "Fennow.Game.Tests")]
public sealed class ParallelTheoryAttribute : TheoryAttribute
{
    /// <summary>Puts each case into a collection of its own: collections are what the runner runs in parallel.</summary>
    public sealed class Discoverer(IMessageSink messages) : TheoryDiscoverer(messages)
    {
        protected override IEnumerable<IXunitTestCase> CreateTestCasesForDataRow(
            ITestFrameworkDiscoveryOptions discoveryOptions, ITestMethod testMethod, IAttributeInfo theoryAttribute, object[] dataRow)
        {
            var name = $"{testMethod.Method.Name}({string.Join(", ", dataRow)})";
            var collection = new TestCollection(testMethod.TestClass.TestCollection.TestAssembly, collectionDefinition: null, name);
            var method = new TestMethod(new TestClass(collection, testMethod.TestClass.Class), testMethod.Method);
            return base.CreateTestCasesForDataRow(discoveryOptions, method, theoryAttribute, dataRow);
        }
    }
}
