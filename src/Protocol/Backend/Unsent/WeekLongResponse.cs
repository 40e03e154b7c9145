/*
 * An empty record; code that imports Shop too must qualify the shared name.
 */
namespace Fennow.Protocol.Backend.Unsent;

public sealed class WeekLongResponse;
