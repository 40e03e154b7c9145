namespace Fennow.ContentBuilder.Art;

/// <summary>
/// The file icons.json: the tints, what each icon stands for, and the icons that texts call by number. An icon is written
/// as "crossed-swords@gold": its name in the icon set and its tint.
/// </summary>
public sealed record IconList(
    Dictionary<string, string[]> Tints, Dictionary<string, string> Names, Dictionary<int, string> Numbers);
