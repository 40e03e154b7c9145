/*
 * A record without members; the route GetWeekLong is typed with WeekLongDto.
 */
namespace Fennow.Protocol.Backend.Shop;

public sealed class WeekLongResponse;
