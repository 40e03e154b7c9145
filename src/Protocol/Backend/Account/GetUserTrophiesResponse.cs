/*
 * Carries a user's trophy count alone, 0 unless it is set.
 */
namespace Fennow.Protocol.Backend.Account;

public sealed class GetUserTrophiesResponse
{
    public int trophies;
}
