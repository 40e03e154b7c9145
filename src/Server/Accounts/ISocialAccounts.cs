using Fennow.Protocol.Backend.Account;

namespace Fennow.Server.Accounts;

/// <summary>Asks the providers of social accounts whether somebody is who he says.</summary>
public interface ISocialAccounts
{
    /// <returns>The account's id at its provider, or nothing when the token is refused.</returns>
    string? IdOf(AccountType type, string accessToken);
}
