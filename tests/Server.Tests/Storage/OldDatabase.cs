/*
 * Builds a database from the script Version0.sql and starts services on it, so that each start has
 * to upgrade it. Tests may add SQL of their own to the script, to spoil or vary the stored player.
 * AssertNothingIsLostAsync then asks the running services for what the script had stored.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Server.Storage;

namespace Fennow.Server.Tests.Storage;

/// <summary>The oldest database that a host may have, with its one player Mira.</summary>
internal static class OldDatabase
{
    public const string Token = "token-of-mira";

    public static AccountDto Account => new() { accountType = "GAME", accountId = "account of mira" };

    public static async Task<TestServices> StartAsync(string? change = null)
    {
        var services = await TestServices.StartAsync();
        // The file is exchanged during a restart, because StartAsync has already made a new one
        // that the host holds open.
        await services.RestartAsync(file => Write(file, change));
        return services;
    }

    public static void Write(string file, string? change = null)
    {
        File.Delete(file);
        using var connection = new Connection(file);
        // The added SQL follows the script directly and runs before any upgrade, thus on the
        // tables in their oldest form.
        connection.Execute(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Storage", "Version0.sql")) + change);
    }

    public static string Document(TestServices services) =>
        services.Services.Database.Read(state => (string)state.Value("SELECT document FROM players WHERE id = 1001")!);

    public static async Task AssertNothingIsLostAsync(TestServices services)
    {
        var client = new TestClient(services.Root) { Token = Token };
        // Comes before the login, which would replace the token: this way the stored token is
        // proved to be still good.
        var inventory = await client.SendAsync(WebServiceURL.InventoryFull);
        var user = (await client.LogInAsync(Account)).accounts["GAME"].user!;
        Assert.Equal((1001, "Mira", 1234, 56), (user.id, user.name, inventory.softCurrency, inventory.hardCurrency));
    }
}
