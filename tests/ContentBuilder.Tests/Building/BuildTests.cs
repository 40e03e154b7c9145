using Fennow.ContentBuilder.Building;

namespace Fennow.ContentBuilder.Tests.Building;

public sealed class BuildTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("build").FullName;
    private readonly string source;
    private int runs;

    public BuildTests()
    {
        source = Path.Combine(folder, "source.txt");
        File.WriteAllText(source, "one");
    }

    [Fact]
    public void A_step_runs_again_only_when_its_source_its_facts_or_its_output_changed()
    {
        Run("a.txt");
        Run("a.txt");
        Assert.Equal(1, runs);

        File.WriteAllText(source, "two");
        Run("a.txt");
        Assert.Equal(2, runs);

        Run("a.txt", facts: "new");
        Assert.Equal(3, runs);

        File.Delete(Output("a.txt"));
        Run("a.txt", facts: "new");
        Assert.Equal(4, runs);
    }

    [Fact]
    public void A_file_that_a_step_no_longer_writes_is_removed()
    {
        Run("a.txt");
        Run("b.txt", facts: "other name");
        Assert.False(File.Exists(Output("a.txt")));
        Assert.True(File.Exists(Output("b.txt")));
    }

    [Fact]
    public void A_step_that_failed_half_way_runs_again_also_when_the_change_is_taken_back()
    {
        Run("a.txt");
        var failing = new BuildStep("step", [source], output =>
        {
            File.WriteAllText(output.File("a.txt"), "res");
            throw new InvalidOperationException("broken");
        })
        { Facts = "changed" };
        Assert.ThrowsAny<Exception>(() => new Build(Output(""), TextWriter.Null).Run([failing]));

        Run("a.txt");

        Assert.Equal("result", File.ReadAllText(Output("a.txt")));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private string Output(string file) => Path.Combine(folder, "output", file);

    private void Run(string file, string facts = "") => new Build(Output(""), TextWriter.Null).Run(
    [
        new BuildStep("step", [source], output =>
        {
            runs++;
            File.WriteAllText(output.File(file), "result");
        }) { Facts = facts },
    ]);
}
