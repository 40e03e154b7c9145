using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>Says beside the player's portal, when their turn begins, that the enemy hero is about to win there.</summary>
internal sealed class PortalWarning(HudScreenView view, PlayerId player)
{
    private readonly IHudOverlayModule overlays = GamePlayEngine.Module<IHudOverlayModule>();
    private HudOverlayElement? note;

    public void StartTurn()
    {
        if (note is not null)
        {
            overlays.RemoveOverlayElement(note);
            note = null;
        }

        var portals = GamePlayEngine.Module<IGameplayProtocolModule>().Properties.GetRoomProperty(RoomProperties.PortalPosition);
        if (view.IsPlayerTurn && portals?.FirstOrDefault(portal => portal.playerId == player) is { turnStandingOn: > 0 } held)
        {
            var place = GamePlayEngine.Module<IGridModule>().IndexToWorld(held.tile);
            note = overlays.AddOverlayElement(view.Platform.Assets.Get<Template>("screens/match/hud/PortalWarning"), () => place);

            // Whoever was pushed there in the player's own turn is a turn ahead.
            note.Object.GetInChildren<Text>()?.Term = held.turnStandingOn == 1 ? "Screens/HudScreen/txtPortalHeld" : "Screens/HudScreen/txtPortalLost";
        }
    }
}
