/*
 * Describes a hero by number, type and name, with three flags for its standing.
 */
namespace Fennow.Protocol.Backend.Inventory;

/// <summary>A hero of the game.</summary>
public sealed class HeroDto
{
    /// <summary>
    /// An int here, while PresetDto, SkinDto and UserHeroDto hold hero ids as long.
    /// </summary>
    public int id;
    public string type = "";
    public string name = "";
    public bool enabled;
    public bool defaultHero;
    public bool featured;
}
