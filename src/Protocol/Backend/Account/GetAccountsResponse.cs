namespace Fennow.Protocol.Backend.Account;

/// <summary>The session of a login.</summary>
public sealed class GetAccountsResponse
{
    /// <summary>Goes with every later request and opens the push socket.</summary>
    public string token = "";

    /// <summary>
    /// By the name of their <see cref="AccountType"/>. The first is the client's own; when they belong to several
    /// users, the player chooses.
    /// </summary>
    public Dictionary<string, AccountDto> accounts = [];

    public override string ToString() => $"token: ***, accounts: {string.Join(", ", accounts.Values)}";
}
