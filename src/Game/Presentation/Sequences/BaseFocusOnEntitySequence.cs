using System.Collections;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Scrolls to the piece that is its first argument. Each occasion has its class, so that it can be optional or not.</summary>
public abstract class BaseFocusOnEntitySequence : BaseScriptedSequence
{
    private EntityId entityId;

    internal override void Init(object[] args) => entityId = (EntityId)args[0];

    protected override IEnumerator ExecuteWithOptional()
    {
        yield return CameraModule.ScrollTo(entityId);
    }
}

public sealed class FocusHeroOnTurnBeginSequence : BaseFocusOnEntitySequence;

/// <summary>For a unit that the player has picked in the HUD.</summary>
public sealed class FocusOnUnitClickSequence : BaseFocusOnEntitySequence;

/// <summary>For a spell that names it: looks at the caster.</summary>
public sealed class FocusOnEntityActionSequence : BaseFocusOnEntitySequence;
