using Fennow.ContentBuilder.Painting.Icons;

namespace Fennow.ContentBuilder.Art;

/// <summary>Where the authored content keeps its art, and the packages that are installed beside it.</summary>
public sealed class ArtFolder
{
    private readonly string folder;
    private readonly Lazy<IconSet> iconSet;

    public ArtFolder(string content)
    {
        folder = Path.Combine(content, "art");
        // Most builds paint no icon, and reading the set takes longer than all their other work.
        iconSet = new Lazy<IconSet>(() => new IconSet(IconSetFile));
    }

    public string IconsFile => Path.Combine(folder, "icons.json");
    public string CardsFile => Path.Combine(folder, "cards.json");
    public string ChestsFile => Path.Combine(folder, "chests.json");
    public string BannersFile => Path.Combine(folder, "banners.json");

    public string[] CampaignFiles => FigureSteps.Files(folder, "campaign");
    public string TiersFile => Path.Combine(folder, "tiers.json");
    public string FontsFile => Path.Combine(folder, "fonts.json");
    public string IconSetFile => Package("@iconify-json/game-icons/icons.json");

    public IconSet IconSet => iconSet.Value;

    public string Package(string file)
    {
        var path = Path.Combine(folder, "node_modules", file);
        return File.Exists(path) ? path : throw new FileNotFoundException($"The art package with {file} is not installed: build src/Desktop, which installs it.");
    }
}
