using Fennow.Game.Content;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities;

/// <summary>Another look of a piece, such as the one for the night.</summary>
public sealed record PrefabVariant(EntityDefinitionVariant Id, AssetPath Prefab)
{
    public override string ToString() => $"Id: {Id}, Prefab: {Prefab}";
}
