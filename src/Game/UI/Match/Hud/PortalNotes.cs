using Fennow.Engine.Animation;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>Says beside the board on the side of a taken portal, when the player's turn begins, who is about to win there and when.</summary>
internal sealed class PortalNotes(HudScreenView view, PlayerId player)
{
    public void StartTurn()
    {
        var portals = GamePlayEngine.Module<IGameplayProtocolModule>().Properties.GetRoomProperty(RoomProperties.PortalPosition) ?? [];
        Tell(view.OwnPortalNote, Array.Find(portals, portal => portal.playerId == player));
        Tell(view.EnemyPortalNote, Array.Find(portals, portal => portal.playerId != player));
    }

    private void Tell(Animator note, PortalPosition? portal)
    {
        if (!view.IsPlayerTurn || portal is not { turnStandingOn: > 0 })
        {
            note.SetTrigger("Hidden");
            return;
        }

        // Whoever was pushed there in the other's turn is a turn ahead or behind.
        note.Object.GetInChildren<Text>(includeInactive: true)?.Term = "Screens/HudScreen/" + (portal.playerId == player, portal.turnStandingOn) switch
        {
            (true, 1) => "txtPortalHeld",
            (true, _) => "txtPortalLost",
            (false, 1) => "txtPortalKept",
            (false, _) => "txtPortalWon",
        };
        note.SetTrigger("Waiting");
    }
}
