namespace Fennow.ContentBuilder.Art;

/// <summary>Where the authored content keeps its art, and the packages that are installed beside it.</summary>
public sealed class ArtFolder(string content)
{
    public string Icons => Path.Combine(content, "art", "icons.json");
    public string Cards => Path.Combine(content, "art", "cards.json");
    public string Fonts => Path.Combine(content, "art", "fonts.json");
    public string IconSet => Package("@iconify-json/game-icons/icons.json");

    public string Package(string file)
    {
        var path = Path.Combine(content, "art", "node_modules", file);
        return File.Exists(path) ? path : throw new FileNotFoundException($"The art package with {file} is not installed: run ./test or ./play, which install it.");
    }
}
