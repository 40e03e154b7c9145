namespace Fennow.Protocol.Backend.Account;

/// <summary>One user with all account ids and a session token.</summary>
public sealed class GetAccountResponse
{
    /// <summary>By the name of their <see cref="AccountType"/>; the first is the client's own.</summary>
    public Dictionary<string, string> accountIdByType = [];
    public UserDto? user;
    public string token = "";
}
