using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>Says beside a taken portal, when the player's turn begins, who is about to win there and when.</summary>
internal sealed class PortalNotes(HudScreenView view, PlayerId player)
{
    private readonly IHudOverlayModule overlays = GamePlayEngine.Module<IHudOverlayModule>();
    private readonly List<HudOverlayElement> notes = [];

    public void StartTurn()
    {
        notes.ForEach(overlays.RemoveOverlayElement);
        notes.Clear();
        if (view.IsPlayerTurn)
        {
            var portals = GamePlayEngine.Module<IGameplayProtocolModule>().Properties.GetRoomProperty(RoomProperties.PortalPosition) ?? [];
            notes.AddRange(portals.Where(portal => portal.turnStandingOn > 0).Select(Tell));
        }
    }

    private HudOverlayElement Tell(PortalPosition portal)
    {
        var isOwn = portal.playerId == player;
        var place = GamePlayEngine.Module<IGridModule>().IndexToWorld(portal.tile);
        var note = overlays.AddOverlayElement(view.Platform.Assets.Get<Template>($"screens/match/hud/{(isOwn ? "PortalNote" : "EnemyPortalNote")}"), () => place);

        // Whoever was pushed there in the other's turn is a turn ahead or behind.
        note.Object.GetInChildren<Text>()?.Term = "Screens/HudScreen/" + (isOwn, portal.turnStandingOn) switch
        {
            (true, 1) => "txtPortalHeld",
            (true, _) => "txtPortalLost",
            (false, 1) => "txtPortalKept",
            (false, _) => "txtPortalWon",
        };
        return note;
    }
}
