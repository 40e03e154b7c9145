using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Painting;
using Fennow.ContentBuilder.Painting.Chests;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Art;

/// <summary>Paints the chests. The large sprites of an opening have atlases of their own, which the hub need not load.</summary>
internal static class ChestSteps
{
    public static IEnumerable<BuildStep> Create(ArtFolder art) =>
    [
        AtlasStep.Create("chests", [art.ChestsFile, art.IconSetFile], () => Paint(art, ChestSprites.ForMenus)),
        AtlasStep.Create("opening", [art.ChestsFile, art.IconSetFile], () => [.. Paint(art, ChestSprites.ForOpening), .. RadiancePainter.Recipes, .. TreasurePainter.Recipes(art.IconSet)]),
    ];

    private static IEnumerable<SpriteRecipe> Paint(ArtFolder art, Func<string, ChestMaterials, IEnumerable<SpriteRecipe>> recipes)
    {
        var looks = ContentFile.Read<Dictionary<string, ChestLook>>(art.ChestsFile);
        ContentException.ThrowIfAny([.. looks.SelectMany(chest => Check(art, chest.Key, chest.Value))]);
        return looks.SelectMany(chest => recipes(chest.Key, new ChestMaterials(chest.Value, art.IconSet.Find(chest.Value.Emblem))));
    }

    private static IEnumerable<Finding> Check(ArtFolder art, string name, ChestLook look)
    {
        var line = ContentLine.Of(art.ChestsFile, $"\"{name}\"");
        if (!art.IconSet.Has(look.Emblem))
        {
            yield return new Finding(art.ChestsFile, line, name, $"The icon set has no \"{look.Emblem}\".", "Write one of its names.");
        }

        if (look is not { Wood.Length: 2, Metal.Length: 3, Jewel.Length: 2, Splendour: >= 0 and <= 2 })
        {
            yield return new Finding(art.ChestsFile, line, name, "It cannot be painted.", "Give wood and jewel two colours, metal three, and a splendour from 0 to 2.");
        }
    }
}
