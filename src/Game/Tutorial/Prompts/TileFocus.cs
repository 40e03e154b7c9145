using System.Numerics;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>A hand and an effect on a tile, until it is disposed of.</summary>
public sealed class TileFocus : IDisposable
{
    private readonly IHudOverlayModule overlays = GamePlayEngine.Module<IHudOverlayModule>();
    private readonly VfxObject effect;
    private readonly HudOverlayElement hand;

    /// <param name="handOffset">In fractions of the viewport.</param>
    public TileFocus(int tile, Template handTemplate, VfxId effectId, Vector2 handOffset = default)
    {
        var position = GamePlayEngine.Module<IGridModule>().IndexToWorld(tile);
        effect = GameEngine.Module<IVfxModule>().SpawnVfx(position, effectId);
        hand = overlays.AddOverlayElement(handTemplate, new HintPromptStaticPositioner(position, handOffset));
    }

    public void Dispose()
    {
        effect.Dispose(isInstant: true);
        overlays.RemoveOverlayElement(hand);
    }
}
