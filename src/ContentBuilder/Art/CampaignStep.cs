using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Painting;
using Fennow.ContentBuilder.Painting.Campaign;
using Fennow.Engine.Assets;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Art;

/// <summary>Paints the campaign's maps. Each file of art/campaign has a template of its name, which says where the stages are.</summary>
internal static class CampaignStep
{
    private const string NodeTemplate = "screens/campaign/Node";

    public static BuildStep Create(string content, ArtFolder art)
    {
        string TemplateOf(string look) => Path.Combine(content, "screens", "campaign", "maps", Path.GetFileNameWithoutExtension(look) + ".xml");
        var looks = art.CampaignFiles;
        return AtlasStep.Create("campaign", [.. looks, .. looks.Select(TemplateOf), .. FigureSteps.Files(content, FigureLibrary.Folder)], () =>
        {
            var figures = FigureSteps.Open(content).World.Figures;
            return [MapSkyPainter.Cloud, .. looks.SelectMany(file => Recipes(file, StagesIn(TemplateOf(file)), figures))];
        });
    }

    private static IEnumerable<SpriteRecipe> Recipes(string file, Vector2[] stages, FigureLibrary figures)
    {
        var (name, look) = ($"campaign/{Path.GetFileNameWithoutExtension(file)}", ContentFile.Read<MapLook>(file));
        var models = look.Scatter.SelectMany(static scatter => scatter.Figures).Union(look.Landmarks.Select(static landmark => landmark.Figure))
            .ToDictionary(static figure => figure, figure => figures.Find(figure) ?? throw new ContentException(
                [new Finding(file, ContentLine.Of(file, $"\"{figure}\""), figure, "There is no such figure, or it is faulty.", "Name one of content/figures.")]));
        return [MapSkyPainter.Sky($"{name}-sky", look.Sky), .. new MapPainter(look, stages, models).Recipes(name)];
    }

    /// <summary>A template counts upwards, a painter downwards.</summary>
    private static Vector2[] StagesIn(string template) =>
    [
        .. from node in XDocument.Load(template).Descendants("Use")
           where node.Attribute("template")?.Value == NodeTemplate
           let offset = Array.ConvertAll((node.Attribute("offset")?.Value ?? "0 0").Split(' '), static number => float.Parse(number, CultureInfo.InvariantCulture))
           select new Vector2(offset[0], -offset[1]),
    ];
}
