using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>An entity walks along a path and then casts a spell.</summary>
[MessagePackObject]
public sealed class MoveAndCastCommandDto : BaseCommandDto
{
    [Key(1)] public EntityId caster;
    [Key(2)] public TilePath? path;
    [Key(3)] public int[]? targets;
    [Key(4)] public SpellId spellId;
    [Key(5)] public ESpellType type;
}
