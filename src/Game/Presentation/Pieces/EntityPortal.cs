/*
 * Shows a portal's opening or closing by spawning an effect, starting the matching animation on it
 * and removing it after a fixed time. Both public methods return enumerators that do nothing until
 * they are run, and share ShowEffect.
 */
using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Stands in a portal's look, and opens and closes it.</summary>
public sealed class EntityPortal : Component
{
    private static readonly WaitForSeconds opening = new(1.65f), closing = new(3.3f), afterClosing = new(0.5f);

    public string TeleportVfx { get; set; } = "";

    /// <summary>Where the effect stands; on this object without one.</summary>
    public SceneObject? GateVfxParent { get; set; }

    public IEnumerator DisplaySpawnVfx() => ShowEffect(opening, static portal => portal.PlaySpawn());

    public IEnumerator DisplayUnSpwanVfx()
    {
        yield return ShowEffect(closing, static portal => portal.PlayUnSpawn());
        // Holds the caller half a second more once the effect is gone, 3.8 seconds in all.
        yield return afterClosing;
    }

    private IEnumerator ShowEffect(WaitForSeconds duration, Action<PortalVfx> play)
    {
        var effect = GameEngine.Module<IVfxModule>().SpawnVfx(GateVfxParent ?? Object, new VfxId(TeleportVfx), onVfxReady: ready =>
        {
            // Without a PortalVfx nothing is played, yet the effect still stands for the full
            // duration.
            if (ready.Object.GetInChildren<PortalVfx>(includeInactive: true) is { } portal)
            {
                play(portal);
            }
        });
        yield return duration;
        effect.Dispose();
    }
}
