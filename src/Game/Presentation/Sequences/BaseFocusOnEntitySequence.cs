using System.Collections;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Scrolls to a piece. Each occasion has its class, so that it can be optional or not.</summary>
public abstract class BaseFocusOnEntitySequence : BaseScriptedSequence
{
    private EntityId entityId;

    internal void Init(EntityId piece) => entityId = piece;

    protected override IEnumerator ExecuteWithOptional()
    {
        yield return CameraModule.ScrollTo(entityId);
    }
}

public sealed class FocusHeroOnTurnBeginSequence : BaseFocusOnEntitySequence;

/// <summary>For a unit that the player has picked in the HUD.</summary>
public sealed class FocusOnUnitClickSequence : BaseFocusOnEntitySequence;

/// <summary>For a spell that names it: looks at the caster.</summary>
public sealed class FocusOnEntityActionSequence : BaseFocusOnEntitySequence, ISpellCastSequence
{
    void ISpellCastSequence.Init(EntityId caster, int[] tiles) => Init(caster);
}
