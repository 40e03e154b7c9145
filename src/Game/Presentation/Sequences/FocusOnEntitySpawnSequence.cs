using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>A close-up of a new hireling, the first time that the match sees one of its kind. The others only get a moment.</summary>
public sealed class FocusOnEntitySpawnSequence : BaseScriptedSequence
{
    // Two seconds together: the camera is back before the player is asked again.
    private const double Close = 1.6;
    private static readonly WaitForSeconds WayBack = new(0.4f), Moment = new(1);

    private EntityId entityId;
    private bool isFirst;
    private CloseUpOnPositionContext? closeUp;

    internal void Init(EntityId hireling, bool isFirstOfItsKind) => (entityId, isFirst) = (hireling, isFirstOfItsKind);

    protected override IEnumerator ExecuteWithOptional()
    {
        if (!isFirst)
        {
            yield return Moment;
            yield break;
        }

        var clock = GameEngine.Platform.Clock;
        closeUp = CloseUp<CloseUpOnPositionContext>(entityId);
        for (var end = clock.GameTime + Close; closeUp is { Exists: true } && clock.GameTime < end;)
        {
            yield return null;
        }

        closeUp?.PlayOut();
        yield return WayBack;
    }

    protected override void Interupt_Internal() => closeUp?.PlayOut();
}
