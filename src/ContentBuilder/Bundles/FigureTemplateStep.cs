using Fennow.ContentBuilder.Building;

namespace Fennow.ContentBuilder.Bundles;

/// <summary>
/// Lets a definition name a figure where it asks for a template: "figures/MadGnome" is then an object that shows it.
/// A figure that needs more has a template of its own name beside it.
/// </summary>
internal static class FigureTemplateStep
{
    public const string Bundle = "figures";

    public static BuildStep Create(string content)
    {
        var figures = Directory.GetFiles(Path.Combine(content, Bundle), "*.json")
            .Where(file => !File.Exists(Path.ChangeExtension(file, ".xml")))
            .Select(Path.GetFileNameWithoutExtension)
            .Order(StringComparer.Ordinal)
            .ToList();
        return new BuildStep("figure templates", [], written =>
            figures.ForEach(name => File.WriteAllText(written.File($"{Bundle}/{name}.xml"), $"<Figure name=\"{name}\" model=\"{name}\"/>")))
        {
            Code = "Bundles",
            Facts = string.Join(' ', figures),
        };
    }
}
