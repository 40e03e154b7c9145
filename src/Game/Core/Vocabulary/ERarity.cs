namespace Fennow.Game.Core.Vocabulary;

/// <summary>How rare a card is, which also decides how far its levels go.</summary>
public enum ERarity
{
    Undetermined = -1,
    Common = 0,
    Rare = 1,
    Epic = 2,
    Legendary = 3,
}
