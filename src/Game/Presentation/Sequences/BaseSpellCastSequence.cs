using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Shows a cast and where it is aimed. The player's own casts are never optional.</summary>
public abstract class BaseSpellCastSequence : BaseScriptedSequence, ISpellCastSequence
{
    internal override bool IsOptional => Optional && !IsLocalPlayerCasting;

    protected EntityId CasterId { get; private set; }

    protected IReadOnlyList<int> Tiles { get; private set; } = [];

    protected bool IsLocalPlayerCasting { get; private set; }

    void ISpellCastSequence.Init(EntityId caster, int[] tiles)
    {
        (CasterId, Tiles) = (caster, tiles);
        IsLocalPlayerCasting = EntityModule.GetPlayerId(CasterId) == PlayerModule.LocalPlayerId;
    }
}
