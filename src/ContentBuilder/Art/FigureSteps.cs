using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting;
using Fennow.ContentBuilder.Painting.Figures;
using Fennow.ContentBuilder.Painting.Skies;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Templates;
using Fennow.Engine.World;
using Fennow.Game.Core.Vocabulary;

namespace Fennow.ContentBuilder.Art;

/// <summary>
/// Paints what is made from figures: the portraits, the sets of the hero's stage and the illustrations. A faulty figure is
/// left out here; the content check tells what is wrong with it.
/// </summary>
internal static class FigureSteps
{
    private const string Sets = "scenes/stage";
    private const string Illustrations = "scenes/illustrations";

    /// <summary>The ground is seen so flatly that all of it counts as an edge, and would turn white.</summary>
    private const float RimOfSets = 0.15f;

    /// <summary>How a hero looks who is not calm, in stories and in defeat.</summary>
    private static readonly (string Name, string Clip, float Moment)[] moods = [("cheering", "glad", 0), ("angry", "angry", 0), ("beaten", "beaten", 0)];

    public static IEnumerable<BuildStep> Create(string content)
    {
        var (figures, definitions) = (Files(content, FigureLibrary.Folder), new DefinitionFolder(new FolderSource(content)));
        var models = new SharedFigures(() => Open(content).World.Figures);
        BuildStep Step(string name, List<Portrait> portraits) =>
            AtlasStep.Create(name, figures, () => Paint(portraits, models)) with { Facts = string.Join(' ', portraits) };

        return
        [
            Step("portraits", [.. Portraits(definitions)]),

            // Large and seldom seen, so on atlases of their own.
            Step("moods", [.. Heroes(definitions).SelectMany(static hero => moods.Select(mood => new Portrait($"cutouts/{hero.Name}-{mood.Name}", hero.Figure, Form.Cutout, mood.Clip, mood.Moment)))]),
            Step("skins", [.. definitions.Rows("skins").Select(row => new Portrait($"skins/{row.Name}-whole", row.Name, Form.Cutout))]),
            AtlasStep.Create("stages", [.. figures, .. Files(content, Sets)], () => [Stage(content, EClockCycle.Day), Stage(content, EClockCycle.Night)]),
            AtlasStep.Create("illustrations", [.. figures, .. Files(content, Illustrations), .. Directory.GetFiles(Path.Combine(content, "scenes"), "*.json").Order(StringComparer.Ordinal)], () =>
                [.. IllustrationPainter.Backdrops, .. Directory.GetFiles(Path.Combine(content, Illustrations)).Order(StringComparer.Ordinal).Select(file => Illustration(content, file, models))]),
        ];
    }

    public static string[] Files(string content, string folder) =>
        [.. Directory.GetFiles(Path.Combine(content, folder), "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];

    public static Platform Open(string content)
    {
        var platform = new Platform(new ManualClock());
        platform.Assets.Add(new FolderSource(content));
        return platform;
    }

    private static IEnumerable<Portrait> Portraits(DefinitionFolder definitions) =>
    [
        new("cutouts/Rivu", "Rivu", Form.Cutout),
        .. definitions.Rows("hirelings").Select(row => new Portrait($"hirelings/{row.Name}", row.Name, Form.Card)),
        .. definitions.Rows("hirelings").Select(row => new Portrait($"summons/{row.Name}", row.Name, Form.Disc)),
        .. Heroes(definitions).SelectMany(static hero => new Portrait[] { new($"heroes/{hero.Name}", hero.Figure, Form.Face), new($"cutouts/{hero.Name}", hero.Figure, Form.Cutout) }),
        .. definitions.Rows("skins").Select(row =>
            new Portrait($"skins/{row.Name}", row.Name, $"{row.Node["clockCycle"]?.Content}" == nameof(EClockCycle.Night) ? Form.NightTile : Form.DayTile)),
    ];

    /// <summary>The heroes and the figures that they have by day.</summary>
    private static IEnumerable<(string Name, string Figure)> Heroes(DefinitionFolder definitions) =>
        definitions.Rows("heroes").Where(row => row.Part("loadout")["daySkin"] is not null)
            .Select(row => (row.Name, $"{row.Part("loadout")["daySkin"]?.Content}"));

    private static IEnumerable<SpriteRecipe> Paint(List<Portrait> portraits, SharedFigures figures)
    {
        foreach (var (sprite, figure, form, clip, moment) in portraits)
        {
            if (figures.Find(figure) is { } model)
            {
                var painter = new PortraitPainter(model, clip, moment);
                yield return form switch
                {
                    Form.Card => painter.Card(sprite),
                    Form.Disc => painter.Disc(sprite),
                    Form.Face => painter.Face(sprite),
                    Form.Cutout => painter.Cutout(sprite),
                    _ => painter.Tile(sprite, form == Form.NightTile),
                };
            }
        }
    }

    /// <summary>What the camera of the set sees, in its light.</summary>
    private static SpriteRecipe Stage(string content, EClockCycle cycle)
    {
        var platform = Open(content);
        platform.Assets.Get<Template>($"{Sets}/{cycle}Set").Instantiate(platform);
        var camera = platform.World.Cameras.Single();

        // The middle of its upper edge is that of the picture which the camera has in the game.
        var field = new Box((StagePainter.Width - camera.TextureSize.X) / 2, StagePainter.Above, camera.TextureSize.X, camera.TextureSize.Y);
        var rasterCamera = new RasterCamera(camera.View * camera.Projection, camera.Transform.Position, platform.World.LightingOf(camera), field);
        var set = platform.World.Renderers.OfType<Figure>().Where(figure => figure.Shown is not null)
            .Select(figure => new PosedFigure(figure.Shown!, figure.Pose().ToArray()) { Tint = figure.Color.Rgb, Line = 0.005f, Rim = RimOfSets });
        return StagePainter.Recipe($"stages/{cycle}", cycle == EClockCycle.Night, rasterCamera, [.. set]);
    }

    private static SpriteRecipe Illustration(string content, string file, SharedFigures models)
    {
        var (platform, name) = (Open(content), Path.GetFileNameWithoutExtension(file));
        return new IllustrationPainter(platform, platform.Assets.Get<Template>($"{Illustrations}/{name}"), models).Recipe($"illustrations/{name}");
    }

    private enum Form { Card, Disc, Face, Cutout, DayTile, NightTile }

    /// <summary>A sprite and the figure that it shows, at a moment of a clip.</summary>
    private sealed record Portrait(string Sprite, string Figure, Form Form, string Clip = FigureStateMachine.Idle, float Moment = 0);
}
