using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>
/// What a spell names to be played before its effects. Its arguments are the caster, the spell and the target tiles. The
/// player's own casts are never optional.
/// </summary>
public abstract class BaseSpellCastSequence : BaseScriptedSequence
{
    internal override bool IsOptional => Optional && !IsLocalPlayerCasting;

    protected EntityId CasterId { get; private set; }

    protected IReadOnlyList<int> Tiles { get; private set; } = [];

    protected bool IsLocalPlayerCasting { get; private set; }

    internal override void Init(object[] args)
    {
        (CasterId, Tiles) = ((EntityId)args[0], (int[]?)args[2] ?? []);
        IsLocalPlayerCasting = EntityModule.GetPlayerId(CasterId) == PlayerModule.LocalPlayerId;
    }
}
