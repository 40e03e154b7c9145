/*
 * Answers GuildSearch; the list starts empty, so no match needs no null check.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class SearchGuildResponse
{
    public List<GuildDto> searchResults = [];
}
