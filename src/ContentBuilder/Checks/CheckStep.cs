using Fennow.ContentBuilder.Building;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Game.StartUp;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Checks;

/// <summary>Keeps the findings of the <see cref="ContentCheck"/>, which takes seconds, until content or code change.</summary>
internal static class CheckStep
{
    private const string FindingsFile = "findings.txt";

    public static BuildStep Create(string content, string output)
    {
        string[] paths = [.. new FolderSource(content).Paths];
        Type[] programs = [typeof(Platform), typeof(IIdentifier), typeof(BuiltIn)];
        return new BuildStep("checks", [.. paths.Select(path => Path.Combine(content, path))], written =>
            File.WriteAllLines(written.File(FindingsFile), ContentCheck.Run(content, output).Select(finding => $"{finding}")))
        {
            Facts = string.Join(' ', [.. paths, .. programs.Select(type => $"{type.Module.ModuleVersionId}")]),
        };
    }

    /// <summary>The last run's findings, each on a line.</summary>
    public static string Findings(string output) => File.ReadAllText(Path.Combine(output, FindingsFile));
}
