/*
 * Spawns an effect by instantiating the template of its name under "board/" and placing it, then
 * returns a component through which the caller can remove it.
 */
using System.Numerics;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Sample;

/// <summary>Shows the effects that lie among the board's own templates.</summary>
internal sealed class SampleEffects : SampleModule<IVfxModule>, IVfxModule
{
    public VfxObject SpawnVfx(Vector3 position, VfxId vfxId)
    {
        var platform = GameEngine.Platform;
        var effect = platform.Assets.Get<Template>($"board/{vfxId.Name}").Instantiate(platform);
        effect.Transform.Position = position;
        return effect.Add<Shown>();
    }

    private sealed class Shown : VfxObject
    {
        /// <summary>
        /// Ends at once in either case, as there is no fading out to wait for.
        /// </summary>
        public override void Dispose(bool isInstant) => Object.Destroy();
    }
}
