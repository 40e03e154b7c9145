using Fennow.Protocol.Identifiers;

namespace Fennow.Protocol.Match.State;

/// <summary>The values that a room keeps for the match as a whole and for each entity.</summary>
public static class RoomProperties
{
    public static readonly Property<TimerState> TimerState = Property<TimerState>.Record("ts");
    public static readonly Property<bool> SetupComplete = Property<bool>.Plain("sc");
    public static readonly Property<RoomStaticInfo> StaticInfo = Property<RoomStaticInfo>.Record("si");
    public static readonly Property<DayNightCycle> ClockCycle = Property<DayNightCycle>.Record("dnc");
    public static readonly Property<GameOver> GameOver = Property<GameOver>.Record("go");
    public static readonly Property<EntityDatabase> Entities = Property<EntityDatabase>.Record("en");

    /// <summary>Kept for each entity; removed with it.</summary>
    public static readonly Property<EntityInfo> EntityInfo = Property<EntityInfo>.Record("e") with { IsNullable = true };

    public static readonly Property<PlayerHeroId[]> PlayerHeroes = Property<PlayerHeroId[]>.Record("he");
    public static readonly Property<PortalPosition[]> PortalPosition = Property<PortalPosition[]>.Record("pp");

    /// <summary>Kept for each entity.</summary>
    public static readonly Property<StatusInfo[]> StatusInfo = Property<StatusInfo[]>.Record("st");

    private static readonly IReadOnlyDictionary<string, IProperty> byName = new IProperty[]
    {
        TimerState, SetupComplete, StaticInfo, ClockCycle, GameOver, Entities, EntityInfo, PlayerHeroes, PortalPosition, StatusInfo,
    }.ToDictionary(property => property.Name);

    public static IProperty? GetByName(string name) => byName.GetValueOrDefault(name);

    /// <summary>The key of a value that is kept for each entity, such as "e-17".</summary>
    public static string GetEntityPropertyKey(EntityId entityId, IProperty property) => $"{property.Name}-{entityId.Id}";
}
