/*
 * An empty body for GuildQuit, whose route type names a record to send.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class QuitGuildRequest;
