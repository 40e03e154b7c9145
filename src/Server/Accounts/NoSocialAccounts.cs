using Fennow.Protocol.Backend.Account;

namespace Fennow.Server.Accounts;

/// <summary>Desktop players have no social accounts.</summary>
public sealed class NoSocialAccounts : ISocialAccounts
{
    public string? IdOf(AccountType type, string accessToken) => null;
}
