using Fennow.Protocol.Backend.Account;

namespace Fennow.Protocol.Backend.Unsent;

public sealed class CreateAccountRequest
{
    /// <summary>The number of an <see cref="AccountType"/>.</summary>
    public int accountType;
    public string accountId = "";
    public string? accessToken;
}
