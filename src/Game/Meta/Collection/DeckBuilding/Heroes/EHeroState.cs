namespace Fennow.Game.Meta.Collection.DeckBuilding.Heroes;

/// <summary>How the player stands to a hero.</summary>
public enum EHeroState
{
    Available = 0,
    Equipped = 1,
    Locked = 2,
}
