using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>A close-up of the new hireling that is its one argument.</summary>
public sealed class FocusOnEntitySpawnSequence : BaseScriptedSequence
{
    // Two seconds together: the camera is back before the player is asked again.
    private static readonly WaitForSeconds Close = new(1.6f), WayBack = new(0.4f);

    private EntityId entityId;
    private CloseUpOnPositionContext? closeUpOnPositionContext;

    internal override void Init(object[] args) => entityId = (EntityId)args[0];

    protected override IEnumerator ExecuteWithOptional()
    {
        closeUpOnPositionContext = CloseUp<CloseUpOnPositionContext>(entityId);
        yield return Close;
        closeUpOnPositionContext?.Dispose();
        yield return WayBack;
    }

    protected override void Interupt_Internal() => closeUpOnPositionContext?.Dispose();
}
