using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>
/// Every definition of the game. Its objects are shared by all who read them. A module that reads it names it as a
/// dependency: a database that has not been loaded is null.
/// </summary>
public interface IDatabasesModule : IBaseModule
{
    IAbilityCache Abilities { get; }
    IDatabaseCaching<EntityDefinitionId, EntityDefinition> Entities { get; }
    IDatabaseCaching<GridPatternId, GridPattern> GridPaterns { get; }
    IDatabaseCaching<MapId, MapData> Maps { get; }
    ISkinCache Skins { get; }
    IDatabaseCaching<SpellId, SpellDefinition> Spells { get; }
    IDatabaseCaching<StatsPackId, StatsPack> Stats { get; }
    IDatabaseCaching<StatusDataId, StatusDefinition> Status { get; }
    ITierCache Tier { get; }
}
