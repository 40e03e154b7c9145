using Fennow.Game.Match.Entities;

namespace Fennow.Game.Meta.Collection.Heroes;

/// <summary>A hero as the menus know it: how it is shown, what it is on the board, and whether the player can have it.</summary>
/// <param name="isEnabled">Whether the services offer it.</param>
public sealed class HeroData(HeroDefinition heroDefinition, CharacterDefinition boardObjectDefinition, bool isEnabled)
{
    public HeroDefinition HeroDefinition => heroDefinition;

    public CharacterDefinition BoardObjectDefinition => boardObjectDefinition;

    public bool IsEnabled => isEnabled;

    public bool IsOwned { get; internal set; }
}
