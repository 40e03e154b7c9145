namespace Fennow.Protocol.Backend.Account;

/// <summary>Asks for a session: every account that the device knows of, the saved game account and social ones.</summary>
public sealed class GetAccountRequest
{
    public AccountDto[] accounts = [];
}
