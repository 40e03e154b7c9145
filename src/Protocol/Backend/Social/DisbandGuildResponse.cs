/*
 * Answers GuildDisband; success stays false unless the answer sets it.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class DisbandGuildResponse
{
    public bool success;
}
