using System.Numerics;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Effects;

/// <summary>Shows visual effects in the world.</summary>
public interface IVfxModule : IBaseModule
{
    VfxObject SpawnVfx(Vector3 position, VfxId vfxId);
}
