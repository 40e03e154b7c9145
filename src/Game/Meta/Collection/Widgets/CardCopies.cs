using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Cards;

namespace Fennow.Game.Meta.Collection.Widgets;

/// <summary>The copies of a card that the player has, and those that its next level takes.</summary>
public readonly record struct CardCopies(int Owned, int Needed)
{
    /// <summary>What a card at its highest level needs.</summary>
    public const int NoUpgrade = -1;

    public ECardUpgradeState State =>
        Needed < 0 ? ECardUpgradeState.Maxed
        : Owned >= Needed ? ECardUpgradeState.CanUpgrade
        : ECardUpgradeState.Normal;

    public static CardCopies Of(CardDefinition card, int owned) =>
        new(owned, GameEngine.Module<ICardModule>().GetUpgradeCost(card)?.Copies ?? NoUpgrade);
}
