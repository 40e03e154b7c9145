/*
 * Fills the match-up view with both players and the side of the coin as the screen is set up. If
 * the match is already over, it leaves the view as it is.
 */
using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Protocol;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.UI.Match.MatchUp;

/// <summary>Tells the match-up who plays and who begins. The introduction shows and closes it.</summary>
public sealed class MatchUpScreenController : ScreenController<MatchUpScreenView>
{
    protected override IEnumerator Initialize_Internal()
    {
        if (GamePlayEngine.GameIsOver)
        {
            yield break;
        }

        var players = GamePlayEngine.Module<IPlayerModule>();
        var room = GamePlayEngine.Module<IGameplayProtocolModule>().Properties.GetRoomProperty(RoomProperties.StaticInfo);
        Screen.ShowPlayers(players.GetLocalPlayerInfo(), players.GetRemotePlayerInfo());
        // Without the room's static info the comparison is false, and the coin falls for the
        // opponent.
        Screen.SetCoinFlip(room?.firstToPlay == players.LocalPlayerId);
    }
}
