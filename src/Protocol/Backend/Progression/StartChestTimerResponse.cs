/*
 * Answers the start of a chest timer with the state of its slot, which may be null.
 */
namespace Fennow.Protocol.Backend.Progression;

public sealed class StartChestTimerResponse
{
    public GameChestStatusDto? chestStatusDto;
}
