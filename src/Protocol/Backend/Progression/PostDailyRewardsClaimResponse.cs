using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Progression;

/// <summary>What a daily reward brought; the price of a missed day is not among the changes.</summary>
public sealed class PostDailyRewardsClaimResponse
{
    public List<CurrencyDeltaDto> currencyDelta = [];
    public List<CardDeltaDto> cardDelta = [];
    public int abilityOrbsDelta;
    public InventoryDto? inventoryDto;
    public ChestItemsDto? chestItems;

    public override string ToString() =>
        $"Currency: {DebugText.List(currencyDelta)}\nCards: {DebugText.List(cardDelta)}\nOrbs +{abilityOrbsDelta}\n{inventoryDto}\nchestItems: {chestItems}\n";
}
