namespace Fennow.Protocol.Backend.Account;

public sealed class CreateAccountRequest
{
    /// <summary>The number of an <see cref="AccountType"/>.</summary>
    public int accountType;
    public string accountId = "";
    public string? accessToken;
}
