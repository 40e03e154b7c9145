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
    private static readonly WaitForSeconds Opening = new(1.65f), Closing = new(2), AfterClosing = new(0.5f);

    public string TeleportVfx { get; set; } = "";

    /// <summary>Where the effect stands; on this object without one.</summary>
    public SceneObject? GateVfxParent { get; set; }

    // Not built yet: PortalVfx, whose PlaySpawn (below, PlayUnSpawn) is called when the effect is ready.
    public IEnumerator DisplaySpawnVfx() => ShowEffect(Opening);

    public IEnumerator DisplayUnSpwanVfx()
    {
        yield return ShowEffect(Closing);
        yield return AfterClosing;
    }

    private IEnumerator ShowEffect(WaitForSeconds duration)
    {
        var effect = GameEngine.Module<IVfxModule>().SpawnVfx(GateVfxParent ?? Object, new VfxId(TeleportVfx));
        yield return duration;
        effect.Dispose();
    }
}
