using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>An entity casts a spell on the target tiles.</summary>
[MessagePackObject]
public sealed class CastSpellCommandDto : BaseCommandDto
{
    [Key(1)] public EntityId caster;
    [Key(2)] public int[]? targets;
    [Key(3)] public SpellId spellId;
    [Key(4)] public ESpellType type;

    /// <summary>What the spell cost this caster when the command was made.</summary>
    [Key(5)] public byte manaCost;

    [Key(6)] public PlayerId casterOwner;
}
