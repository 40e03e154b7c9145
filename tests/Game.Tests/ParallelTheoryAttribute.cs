using System.Runtime.CompilerServices;
using Xunit.Sdk;
using Xunit.v3;

namespace Fennow.Game.Tests;

/// <summary>
/// A theory whose cases run side by side, for a long table of slow ones; otherwise only classes do. Its data must be plain
/// values, such as numbers, texts and enumerations: the runner takes a table of anything else as one case.
/// </summary>
[XunitTestCaseDiscoverer(typeof(Discoverer))]
public sealed class ParallelTheoryAttribute([CallerFilePath] string? sourceFilePath = null, [CallerLineNumber] int sourceLineNumber = -1)
    : TheoryAttribute(sourceFilePath, sourceLineNumber)
{
    /// <summary>Puts each case into a collection of its own: collections are what the runner runs in parallel.</summary>
    public sealed class Discoverer : TheoryDiscoverer
    {
        protected override ValueTask<IReadOnlyCollection<IXunitTestCase>> CreateTestCasesForDataRow(
            ITestFrameworkDiscoveryOptions discoveryOptions, IXunitTestMethod testMethod, ITheoryAttribute theoryAttribute,
            ITheoryDataRow dataRow, object?[] testMethodArguments, string? index)
        {
            var name = $"{testMethod.MethodName}({string.Join(", ", testMethodArguments)})";
            var collection = new XunitTestCollection(
                testMethod.TestClass.TestCollection.TestAssembly, collectionDefinition: null, disableParallelization: false, name);
            var method = new XunitTestMethod(new XunitTestClass(testMethod.TestClass.Class, collection), testMethod.Method, testMethod.TestMethodArguments);
            return base.CreateTestCasesForDataRow(discoveryOptions, method, theoryAttribute, dataRow, testMethodArguments, index);
        }
    }
}
