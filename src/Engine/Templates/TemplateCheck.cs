using Fennow.Engine.Assets;

namespace Fennow.Engine.Templates;

/// <summary>Loads every template of the content and tells each missing reference, unknown attribute and method.</summary>
public static class TemplateCheck
{
    public static IReadOnlyList<Finding> Run(Platform platform)
    {
        List<Finding> findings = [];
        Dictionary<string, Template> templates = [];
        foreach (var file in platform.Assets.Paths.Where(static path => path.EndsWith(Template.FileEnding, StringComparison.Ordinal) && path != Theme.File))
        {
            if (TemplateReader.Read(platform.Assets.Read(file)!, file, findings) is { } template)
            {
                templates[file[..^Template.FileEnding.Length]] = template;
            }
        }

        // What others use is checked in its place there: only there it has a class around it.
        var used = templates.SelectMany(static entry => entry.Value.Root.All()
                .Where(node => node.Name == TemplateElements.Use && node["template"] != entry.Key)
                .Select(static node => node["template"]))
            .ToHashSet();
        findings.AddRange(templates.Where(entry => !used.Contains(entry.Key)).SelectMany(entry => entry.Value.Check(platform)));
        findings.AddRange(platform.Theme.Samples().SelectMany(sample => new Template(sample).Check(platform)));
        return [.. findings.Distinct().OrderBy(static finding => finding.File, StringComparer.Ordinal).ThenBy(static finding => finding.Line)];
    }
}
