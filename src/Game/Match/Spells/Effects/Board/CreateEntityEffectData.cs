using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Puts a hireling, a trap or another piece on the aimed tile.</summary>
public sealed class CreateEntityEffectData : SpellEffectData<CreateEntityEffect>
{
    public EntityDefinitionId ToCreateId { get; init; } = EntityDefinitionId.Invalid;

    public sbyte Level { get; init; } = 1;
}
