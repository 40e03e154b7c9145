using System.Security.Cryptography;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Server.Hosting;
using Fennow.Server.Matches;
using Fennow.Server.Players;
using Fennow.Server.Progression;
using Fennow.Server.Settings;
using Fennow.Server.Storage;

namespace Fennow.Server.Accounts;

/// <summary>
/// Finds the player behind the accounts that a device knows of, or makes a new one. The id of a game account is a
/// guest's only credential: it goes to nobody but its player.
/// </summary>
public sealed class Logins(GameRules rules, ServerClock clock, ISocialAccounts social, NewPlayers newPlayers, Campaign campaign, Experience experience)
{
    private const int FirstPlayer = 1001;

    /// <summary>More than a game keeps. Each is looked up while other changes wait.</summary>
    private const int MostAccounts = 40;

    /// <param name="budget">Of the address from which the request has come.</param>
    internal Answer<GetAccountsResponse> LogIn(Transaction state, GetAccountRequest request, AddressBudget budget)
    {
        // Of the game accounts the first that somebody has counts; a social one that nobody has can still be linked.
        var accepted = request.accounts.Take(MostAccounts).Select(Verified).OfType<AccountKey>()
            .Where(account => account.Type != AccountType.GAME || Owner(state, account) is not null)
            .DistinctBy(account => account.Type)
            .ToList();
        var owners = accepted.ToDictionary(account => account, account => Owner(state, account));
        var players = accepted.Select(account => owners[account]).OfType<int>().Distinct().ToList();
        if (players.Count > 1)
        {
            return Choice(state, [.. accepted.Where(account => owners[account] is not null)], owners);
        }

        if (players.Count == 0 && !budget.MayBringNewPlayer())
        {
            return Refusal.TooManyPlayers;
        }

        var player = players.Count == 1 ? state.Player(players[0])! : Register(state, $"{budget.Address}");
        foreach (var account in accepted.Where(account => owners[account] is null))
        {
            Link(state, account, player);
        }

        campaign.OpenForgottenChest(player);

        // After an update a level may take less than the player already has.
        experience.Add(player, 0);
        return new GetAccountsResponse
        {
            token = Sessions.Begin(state, player.Id),
            accounts = AccountsOf(state, player).ToDictionary(account => account.Type.ToString(), account => Answer(account, player)),
        };
    }

    /// <summary>One account of the session's player, or one that its login left to choose.</summary>
    public static Answer<GetAccountResponse> Choose(Request request, string? type, string? id)
    {
        if (!EnumName.TryRead<AccountType>(type, out var known) || id is null || Owner(request.State, new(known, id)) is not { } owner)
        {
            return Refusal.Forbidden;
        }

        return owner == request.Session.Player || request.Session.Choices.Contains($"{known}/{id}")
            ? Account(request, request.State.Player(owner)!)
            : Refusal.Forbidden;
    }

    /// <summary>A player's own session goes on: a new token would push out that of another of his devices.</summary>
    public static GetAccountResponse Account(Request request, Player player) => new()
    {
        accountIdByType = AccountsOf(request.State, player).ToDictionary(account => account.Type.ToString(), account => account.Id),
        user = Answer(player),
        token = player.Id == request.Session.Player ? request.Token : Sessions.Begin(request.State, player.Id),
    };

    public LinkAccountResponse Link(Request request, string? type, string? accessToken)
    {
        var player = request.Player;
        if (!EnumName.TryRead<AccountType>(type, out var known) || known == AccountType.GAME
            || social.IdOf(known, accessToken ?? "") is not { } id
            || (Owner(request.State, new(known, id)) is { } owner && owner != player.Id))
        {
            return new LinkAccountResponse();
        }

        Link(request.State, new(known, id), player);
        if (!player.HasLinkReward)
        {
            player.HasLinkReward = true;
            player.Add(CurrencyType.HARD, rules.Settings.account.linkReward);
        }

        return new LinkAccountResponse { success = true, reward = player.Inventory(clock) };
    }

    private static GetAccountsResponse Choice(Transaction state, List<AccountKey> accounts, Dictionary<AccountKey, int?> owners) => new()
    {
        token = Sessions.Begin(state, player: 0, accounts.Select(account => $"{account.Type}/{account.Id}")),
        accounts = accounts.OrderBy(account => account.Type)
            .ToDictionary(account => account.Type.ToString(), account => Answer(account, state.Player(owners[account]!.Value)!)),
    };

    private static UserDto Answer(Player player) => new()
    {
        id = player.Id,
        name = player.Name,
        tier = player.Matches.Tier,
        creationTimestamp = player.CreatedAt,
    };

    private static AccountDto Answer(AccountKey account, Player player) => new()
    {
        user = Answer(player),
        accountType = account.Type.ToString(),
        accountId = account.Id,
    };

    private static int? Owner(Transaction state, AccountKey account) =>
        (int?)(long?)state.Value("SELECT player FROM accounts WHERE type = $0 AND id = $1", account.Type.ToString(), account.Id);

    /// <summary>One of each type, and the game account first: the client takes the first one as its own.</summary>
    private static IEnumerable<AccountKey> AccountsOf(Transaction state, Player player) => state
        .Rows(
            row => new AccountKey(Enum.Parse<AccountType>(row.GetString(0)), row.GetString(1)),
            "SELECT type, id FROM accounts WHERE player = $0",
            player.Id)
        .DistinctBy(account => account.Type)
        .OrderBy(account => account.Type);

    private static void Link(Transaction state, AccountKey account, Player player) =>
        state.Execute("INSERT OR REPLACE INTO accounts VALUES ($0, $1, $2)", account.Type.ToString(), account.Id, player.Id);

    private AccountKey? Verified(AccountDto? claimed) =>
        claimed is null || !EnumName.TryRead<AccountType>(claimed.accountType, out var type) || string.IsNullOrEmpty(claimed.accountId) ? null
        : type == AccountType.GAME || social.IdOf(type, claimed.accessToken ?? "") == claimed.accountId ? new(type, claimed.accountId)
        : null;

    private Player Register(Transaction state, string address)
    {
        var last = state.Value("SELECT MAX(id) FROM players") as long?;
        var player = newPlayers.Create((int)Math.Max(FirstPlayer, (last ?? 0) + 1));
        state.Add(player);
        Newcomers.Add(state, player.Id, address, rules.Settings.account.keptNewcomers);
        Link(state, new(AccountType.GAME, Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16))), player);
        return player;
    }

    private sealed record AccountKey(AccountType Type, string Id);
}
