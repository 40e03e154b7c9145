/*
 * Looks up the tile of the local player's portal on the map and hands it to Create, which sends
 * the command for the piece without waiting for it.
 */
using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities.Players;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Puts a piece on the player's own portal.</summary>
public sealed class BlockMyPortalTutorialStep : NeutralPieceTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        Create(GamePlayEngine.Module<IMapModule>().GetPortalTileOf(GamePlayEngine.Module<IPlayerModule>().GetLocalPlayerInfo()));
        yield break;
    }
}
