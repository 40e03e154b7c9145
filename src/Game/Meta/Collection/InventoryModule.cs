/*
 * Holds the player's inventory as one object, from which the reads are answered. LoadInventory
 * replaces it at the start, on GetInventory and after a change of account; UpdateInventory
 * replaces it by an answer that the caller already has, and also works out the gems won and may
 * offer a chest. Both then raise update, at which HeroModule, for one, reads ownership afresh. The
 * card methods and the setters other than that of SoftCurrency raise nothing, so their callers
 * finish with ForceUpdate.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Texts;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection;

/// <inheritdoc cref="IInventoryModule"/>
public sealed class InventoryModule : BackendModule, IInventoryModule, IAccountRelativeModule
{
    /// <summary>Anything in the inventory may have changed.</summary>
    public static readonly PerGameEvent<Action> update = new();

    public InventoryModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath) => AddDepedency<IAccountModule>();

    public override string Id => nameof(IInventoryModule);

    public InventoryModuleConfig Config { get; private set; } = new(TextureId.Invalid, TextureId.Invalid, TextureId.Invalid);

    public InventoryDto Inventory { get; private set; } = new();

    public int SoftCurrency
    {
        get => Inventory.softCurrency;
        set
        {
            Inventory.softCurrency = value;
            ForceUpdate();
        }
    }

    public int HardCurrency
    {
        get => Inventory.hardCurrency;
        set => Inventory.hardCurrency = value;
    }

    public int MoonGems
    {
        get => Inventory.moonGems;
        set => Inventory.moonGems = value;
    }

    public int SunGems
    {
        get => Inventory.sunGems;
        set => Inventory.sunGems = value;
    }

    public int MoonGemsWon { get; set; }

    public int SunGemsWon { get; set; }

    public IReadOnlyList<UserCardDto> CardOwned => Inventory.cards;

    /// <summary>
    /// The pattern needs at least one number, so an empty list gives Invalid instead of throwing.
    /// </summary>
    public HeroId FirstHeroOwned => Inventory.heroOwned is [var first, ..] ? BackendNumbers.Hero(first) : HeroId.Invalid;

    /// <summary>
    /// Hands out the inventory's own object, which is why the quantity methods below can change a
    /// card through it.
    /// </summary>
    public UserCardDto? GetCard(long id) => Array.Find(Inventory.cards, card => card.cardId == id);

    public void UpdateInventory(InventoryDto? inventoryDto)
    {
        if (inventoryDto is not null)
        {
            // Both differences are taken before Inventory is replaced, as MoonGems and SunGems
            // still read the old one: 40 before and 55 in the answer make 15 won. After the
            // replacement they would come out as 0.
            MoonGemsWon = inventoryDto.moonGems - MoonGems;
            SunGemsWon = inventoryDto.sunGems - SunGems;
            Inventory = inventoryDto;
            OfferGemChest();
        }

        // Comes last, so that listeners find the new totals, the gems won and the chest together.
        ForceUpdate();
    }

    /// <summary>
    /// The number is a difference: 3 copies and -1 leave 2. For a card that the player does not own
    /// nothing happens.
    /// </summary>
    public void UpdateCardQuantity(long id, int qte) => GetCard(id)?.count += qte;

    public void ForceCardQuantity(long id, int qte) => GetCard(id)?.count = qte;

    public void AddCardOwned(long id, int count)
    {
        if (GetCard(id) is null)
        {
            // The array is replaced, not extended, so a list taken from CardOwned earlier does not
            // show the new card.
            Inventory.cards = [.. Inventory.cards, new UserCardDto { cardId = id, count = count, currentLevel = 1 }];
        }
    }

    public bool IsHeroOwned(HeroId heroId) => Inventory.heroOwned.Any(number => BackendNumbers.Hero(number) == heroId);

    public bool IsSkinOwned(long skinId) => Inventory.skinOwned.Contains(skinId);

    /// <summary>
    /// A price of 100 gold and 5 shards is judged by the gold alone.
    /// </summary>
    public bool IsItemAffordable(int costSoftCurrency, int costHardCurrency) =>
        costSoftCurrency > 0 ? SoftCurrency >= costSoftCurrency : HardCurrency >= costHardCurrency;

    public void ForceUpdate() => update.Listeners?.Invoke();

    public FrameTask GetInventory() => StartCoroutine(LoadInventory());

    public FrameTask ReloadAccountData()
    {
        // It was the last user who won them.
        (SunGemsWon, MoonGemsWon) = (0, 0);
        return GetInventory();
    }

    public override void Dispose()
    {
        base.Dispose();
        GameEngine.Platform.Log.Info("InventoryModule unloaded.".Yellow() + "\n");
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<InventoryModuleConfig>(loaded => Config = loaded);
        yield return LoadInventory();
    }

    /// <summary>
    /// Leaves the gems won as they are: a plain reload, perhaps for another account, is not a win.
    /// </summary>
    private IEnumerator LoadInventory() => Load(WebServiceURL.InventoryFull, answer =>
    {
        Inventory = answer;
        ForceUpdate();
        GameEngine.Platform.Log.Info("InventoryModule got InventoryDto from server:".Yellow() + "\n" + answer);
    });

    private void OfferGemChest()
    {
        // The differences only decide whether to look for a chest; which one it is follows from
        // the new totals and the tier. If none fits, the chest module keeps what it has.
        if ((SunGemsWon > 0 || MoonGemsWon > 0) && GemChests.For(SunGems, MoonGems, GameEngine.Module<IAccountModule>().CurrentTier) is { } earned)
        {
            // Looked up only now: the chest module starts after this one, which it needs.
            GameEngine.Module<IChestModule>().GemChest = earned;
        }
    }
}
