using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Painting;
using Fennow.ContentBuilder.Painting.Tiers;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Art;

/// <summary>Paints the badges of the tiers. The large ones have atlases of their own, which the hub need not load.</summary>
internal static class TierSteps
{
    public static IEnumerable<BuildStep> Create(ArtFolder art) =>
    [
        AtlasStep.Create("tiers", [art.TiersFile, art.IconSetFile], () => [.. Paint(art, "", side: 160, scale: 1.5f), .. TierBadgePainter.Banners]),
        AtlasStep.Create("promotion", [art.TiersFile, art.IconSetFile], () => [.. Paint(art, "-large", side: 600, scale: 1.1f), LevelMedalPainter.Recipe]),
    ];

    private static IEnumerable<SpriteRecipe> Paint(ArtFolder art, string ending, float side, float scale)
    {
        var looks = ContentFile.Read<Dictionary<string, TierLook>>(art.TiersFile);
        ContentException.ThrowIfAny([.. looks.SelectMany(tier => Check(art, tier.Key, tier.Value))]);
        return looks.Select(tier => new SpriteRecipe(
            $"tiers/{tier.Key}{ending}", side, side, (canvas, box) => TierBadgePainter.Paint(canvas, box, tier.Value, art.IconSet.Find(tier.Value.Emblem)))
        {
            Scale = scale,
        });
    }

    private static IEnumerable<Finding> Check(ArtFolder art, string name, TierLook look)
    {
        var line = ContentLine.Of(art.TiersFile, $"\"{name}\"");
        if (!art.IconSet.Has(look.Emblem))
        {
            yield return new Finding(art.TiersFile, line, name, $"The icon set has no \"{look.Emblem}\".", "Write one of its names.");
        }

        if (look is not { Field.Length: 2, Stars: >= 1 and <= 4 })
        {
            yield return new Finding(art.TiersFile, line, name, "It cannot be painted.", "Give its field two colours, and it 1 to 4 stars.");
        }
    }
}
