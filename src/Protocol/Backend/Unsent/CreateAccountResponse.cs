using Fennow.Protocol.Backend.Account;

namespace Fennow.Protocol.Backend.Unsent;

public sealed class CreateAccountResponse
{
    /// <summary>By the name of their <see cref="AccountType"/>.</summary>
    public Dictionary<string, string> accountIdByType = [];
    public int userId;
    public string username = "";
    public string token = "";
}
