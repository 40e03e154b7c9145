using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Painting.Banners;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Art;

/// <summary>Paints the banners of the clans.</summary>
internal static class BannerStep
{
    public static BuildStep Create(ArtFolder art) => AtlasStep.Create("banners", [art.BannersFile, art.IconSetFile], () =>
    {
        var looks = ContentFile.Read<Dictionary<string, BannerLook>>(art.BannersFile);
        ContentException.ThrowIfAny(
        [
            .. looks.Where(banner => banner.Value.Cloth.Length != 2 || !art.IconSet.Has(banner.Value.Emblem)).Select(banner => new Finding(
                art.BannersFile,
                ContentLine.Of(art.BannersFile, $"\"{banner.Key}\""),
                banner.Key,
                "It cannot be painted.",
                "Give its cloth two colours, and as its emblem a name of the icon set.")),
        ]);
        return looks.Select(banner => BannerPainter.Recipe(banner.Key, banner.Value, art.IconSet.Find(banner.Value.Emblem)));
    });
}
