using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Json;

namespace Fennow.Server.Tests.Hosting;

public class StartUpTests
{
    [Fact]
    public async Task A_new_client_learns_where_the_services_are_and_becomes_a_player()
    {
        await using var services = await TestServices.StartAsync();
        var client = new TestClient(services.Root);

        Assert.Equal((204, ""), await client.RawAsync("GET", services.Root + "/connectivity"));
        var versions = JSonConverter.ToObject<UserAgentCallback>((await client.RawAsync("GET", services.Root + "/versions")).Text)!;
        Assert.Equal("OK", versions.versionStatus);
        Assert.Equal(["account", "inventory", "game", "progression", "shop", "guild"], versions.serviceVersion.Select(service => service.serviceName));
        Assert.Equal(services.Root + "/shop", versions.serviceVersion[4].httpUrl);

        var login = await client.LogInAsync();
        var (type, account) = Assert.Single(login.accounts);
        Assert.Equal(("GAME", 1001, "Player1001"), (type, account.user!.id, account.user.name));

        var inventory = await client.GetAsync<InventoryDto>(WebServiceURL.InventoryFull);
        Assert.Equal((500, 50, 16), (inventory.softCurrency, inventory.hardCurrency, inventory.cards.Length));
        Assert.Equal([1, 2], inventory.skinOwned);
        Assert.Equal(71, (await client.GetAsync<GetCardResponse>(WebServiceURL.CardFull)).cards.Length);

        var again = await new TestClient(services.Root).LogInAsync(new AccountDto { accountType = type, accountId = account.accountId });
        Assert.Equal(1001, again.accounts["GAME"].user!.id);
    }
}
