using System.Net.Http.Headers;
using Fennow.Game.Tests.Rooms;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Shop;
using Fennow.Protocol.Json;

namespace Fennow.Bench;

/// <summary>A player with a connection of their own, who counts what they have bought.</summary>
internal sealed class Shopper(string root) : IDisposable
{
    private const int Shards = 100_000_000;

    private readonly HttpClient http = new();
    private ShopBundleDto goldPack = new();
    private int id;
    private int renamings;
    private int gold;
    private int purchases;

    /// <summary>The services.json under which shoppers never run out of shards, and never wait because all come from one address.</summary>
    public static string Settings => $$$"""{"host": {"workPerSecond": 10000000}, "newUser": {"shards": {{{Shards}}}}}""";

    /// <param name="account">The id of a stored player's game account; a new player without one.</param>
    public static async Task<Shopper> JoinAsync(string root, string account = "")
    {
        var player = new Shopper(root);
        var request = new GetAccountRequest { accounts = [new() { accountType = nameof(AccountType.GAME), accountId = account }] };
        var login = await player.SendAsync(WebServiceURL.GetAccountsFull.With(request));
        player.http.DefaultRequestHeaders.Authorization = new AuthenticationHeaderValue("Bearer", login.token);
        player.id = login.accounts.Values.Single().user!.id;
        var shop = await player.SendAsync(WebServiceURL.ShopFullFormat.Fill(PlatformType.ANDROID));
        player.goldPack = shop.bundles.First(bundle => bundle.Type == ShopBundleType.SOFT_CURRENCY);
        player.gold = (await player.InventoryAsync()).softCurrency;
        return player;
    }

    public Task ActAsync(int step) => (step % 4) switch
    {
        0 => BuyAsync(),
        1 => InventoryAsync(),
        2 => SendAsync(WebServiceURL.GetChest),
        _ => SendAsync(WebServiceURL.PresetFull),
    };

    public async Task<bool> HasRightBalanceAsync()
    {
        var inventory = await InventoryAsync();
        return inventory.softCurrency == gold + (purchases * goldPack.items[0].quantity)
            && inventory.hardCurrency == Shards - (purchases * goldPack.hardCurrencyCost);
    }

    public async Task BuyAsync()
    {
        await SendAsync(WebServiceURL.PurchaseFullFormat.Fill(goldPack.id, 1));
        purchases++;
    }

    public Task<InventoryDto> InventoryAsync() => SendAsync(WebServiceURL.InventoryFull);

    public Task RenameAsync() =>
        SendAsync(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = $"{id}-{++renamings}" }));

    public void Dispose() => http.Dispose();

    public async Task<string> FetchAsync(WebCallInfo route)
    {
        using var request = Login.Write(root, route);
        if (route.Method != HTTPMethods.Get)
        {
            request.Headers.Add(RequestId.Header, Guid.NewGuid().ToString());
        }

        using var answer = await http.SendAsync(request);
        return await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
    }

    private async Task<T> SendAsync<T>(Route<T> route)
        where T : class =>
        JSonConverter.ToObject<T>(await FetchAsync(route))
        ?? throw new InvalidOperationException($"{route.url} was answered with nothing.");
}
