namespace Fennow.Game.Meta.Collection.Cards;

/// <summary>The price of a card's next level.</summary>
public readonly record struct UpgradeCost(int Copies, int Gold);
