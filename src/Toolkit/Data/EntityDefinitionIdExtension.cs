using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Toolkit.Data;

/// <summary>Asks the databases about a piece by its identifier alone.</summary>
public static class EntityDefinitionIdExtension
{
    /// <summary>Whether the definition is of this type; it fails for one that does not exist.</summary>
    public static bool IsType(this EntityDefinitionId id, EEntityType type) =>
        GameEngine.Module<IDatabasesModule>().Entities[id].Type == type;
}
