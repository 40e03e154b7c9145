/*
 * Sends the request for a card's next level as soon as it is constructed, or gives up when the
 * card module finds that the player cannot have it. An answer counts as complete only if it
 * carries an inventory, which Apply hands on. The card itself keeps its old level here;
 * ICardModule.UpdateCard brings it up later.
 */
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Progression;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Cards;

/// <summary>Buys a card's next level. When the player cannot pay for it, it fails at once, without an error.</summary>
public sealed class UpgradeCardProcess : BackendProcess<LevelCardDto>
{
    public UpgradeCardProcess(SpellGroupId id)
    {
        if (GameEngine.Module<ICardModule>().CanUpdate(id))
        {
            Start(WebServiceURL.UpdateCardFormat.Fill(id.Number()));
        }
        else
        {
            GiveUp();
        }
    }

    protected override bool IsComplete(LevelCardDto answer) => answer.inventoryTransactionDto?.inventoryDto is not null;

    protected override void Apply(LevelCardDto answer)
    {
        GameEngine.Module<IInventoryModule>().UpdateInventory(answer.inventoryTransactionDto?.inventoryDto);
        if (answer.accountDeltaDto is { } delta)
        {
            // The answer holds a change in orbs and not a total, so it must be added to what is
            // there.
            GameEngine.Module<IAbilityOrbModule>().UpdateAbilityOrb(delta.orbsDelta, replaceValue: false);
            GameEngine.Module<IProgressionModule>().UpdateInfoFromDelta(delta);
        }
    }
}
