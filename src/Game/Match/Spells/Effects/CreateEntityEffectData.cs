using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Puts a hireling, a trap or another piece on the aimed tile.</summary>
public sealed class CreateEntityEffectData : BaseSpellEffectData
{
    public EntityDefinitionId ToCreateId { get; init; } = EntityDefinitionId.Invalid;

    public sbyte Level { get; init; } = 1;
}
