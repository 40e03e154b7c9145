using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>What a spell names to be played before its effects.</summary>
public interface ISpellCastSequence
{
    /// <param name="tiles">At which the spell is aimed.</param>
    void Init(EntityId caster, int[] tiles);
}
