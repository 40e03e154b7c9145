/*
 * Sends the command for the piece through Create, then spawns the optional effect at the world
 * position of the same tile, waiting for neither.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Puts a piece on a tile, with an effect if one is named.</summary>
public sealed class CreateEntityTutorialStep : NeutralPieceTutorialStep
{
    [TileIndex]
    public required int Tile { get; init; }

    public VfxId SpawnVfx { get; init; } = VfxId.Invalid;

    public VfxArguments? SpawnVfxArguments { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        Create(Tile);
        // The identifier is invalid by default, so a lesson that names no effect gets the piece
        // alone.
        if (SpawnVfx.IsValid)
        {
            GameEngine.Module<IVfxModule>().SpawnVfx(GridModule.IndexToWorld(Tile), SpawnVfx, SpawnVfxArguments);
        }

        yield break;
    }
}
