using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Effects;

/// <summary>
/// Shows visual effects in the world. Each way of spawning returns the effect's object at once; <c>onVfxReady</c> gets
/// it when its content is there, just before it plays. An effect that is unknown or cannot be loaded gets ready without
/// content and ends at once, so nobody waits for it in vain.
/// </summary>
public interface IVfxModule : IBaseModule
{
    /// <summary>Whether the first use of an effect also makes a pool for it.</summary>
    bool AutoPool { get; set; }

    /// <summary>Where the effects stand that belong to no object, and those that fade out.</summary>
    SceneObject Container { get; }

    /// <summary>Makes so many more copies in advance.</summary>
    FrameTask PrepareVfxPool(VfxId vfxId, int quantity);

    /// <summary>Makes a copy of each effect that matches show often, unless there are some from the match before.</summary>
    void PrepareFrequentEffects();

    /// <summary>On the first object of that name at or below the parent.</summary>
    VfxObject SpawnVfx(SceneObject? parent, string childName, VfxId vfxId, VfxArguments? args = null, Action<VfxObject>? onVfxReady = null);

    /// <summary>It moves with the parent and ends with it.</summary>
    VfxObject SpawnVfx(SceneObject? parent, VfxId vfxId, VfxArguments? args = null, Action<VfxObject>? onVfxReady = null);

    VfxObject SpawnVfx(Vector3 position, VfxId vfxId, VfxArguments? args = null, Action<VfxObject>? onVfxReady = null);

    /// <summary>Lets all copies of an effect fade out.</summary>
    void ClearVfxGroup(VfxId vfxId, bool clearPool);

    /// <summary>Ends every effect at once, also those that are fading out.</summary>
    void Clear();
}
