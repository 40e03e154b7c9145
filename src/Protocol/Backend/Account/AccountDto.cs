namespace Fennow.Protocol.Backend.Account;

/// <summary>One account of a user.</summary>
public sealed class AccountDto
{
    public UserDto? user;
    public string accountType = "";
    public string accountId = "";

    /// <summary>What the social provider gave; none for the game account.</summary>
    public string? accessToken;

    public AccountType AccountType => MemberNamed.Of<AccountType>(accountType);

    /// <summary>The id of a game account opens it, so it is as secret as a token.</summary>
    public override string ToString() => DebugText.Pairs(
        (nameof(user), user),
        (nameof(accountType), accountType),
        (nameof(accountId), accountType == nameof(AccountType.GAME) ? "***" : accountId),
        (nameof(accessToken), "***"));
}
