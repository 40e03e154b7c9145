using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>A close-up of a new hireling.</summary>
public sealed class FocusOnEntitySpawnSequence : BaseScriptedSequence
{
    // Two seconds together: the camera is back before the player is asked again.
    private static readonly WaitForSeconds Close = new(1.6f), WayBack = new(0.4f);

    private EntityId entityId;
    private CloseUpOnPositionContext? closeUpOnPositionContext;

    internal void Init(EntityId hireling) => entityId = hireling;

    protected override IEnumerator ExecuteWithOptional()
    {
        closeUpOnPositionContext = CloseUp<CloseUpOnPositionContext>(entityId);
        yield return Close;
        closeUpOnPositionContext?.Dispose();
        yield return WayBack;
    }

    protected override void Interupt_Internal() => closeUpOnPositionContext?.Dispose();
}
