/*
 * Carries the requested name, empty rather than null by default.
 */
namespace Fennow.Protocol.Backend.Account;

public sealed class UpdateUsernameRequest
{
    public string username = "";
}
