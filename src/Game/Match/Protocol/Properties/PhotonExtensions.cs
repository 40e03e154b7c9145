using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Protocol.Properties;

public static class PhotonExtensions
{
    /// <summary>Names a piece in the log, by its number and by what it is.</summary>
    public static string Def(this EntityId value, IEntityModule? entityModule = null)
    {
        var entity = (entityModule ?? GamePlayEngine.Module<IEntityModule>()).GetEntity(value);
        return $"{value} {entity.DefinitionId}";
    }
}
