/*
 * Answers GuildQuit; success stays false unless the answer sets it.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class QuitGuildResponse
{
    public bool success;
}
