/*
 * Fills one line for a status, as HudUnitTooltip asks for each sign of a unit. Show copies icon,
 * name and description from the status data, and WhatIsLeft chooses the phrase and number for what
 * remains: hits, or turns of one of the two players.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Status;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>Explains one sign beside a life bar, and how long it will stay.</summary>
public sealed class HudStatusLine : Component
{
    public required TextureItem Sign { get; set; }

    public required Text StatusNameTxt { get; set; }

    public required Text LeftTxt { get; set; }

    public required Text StatusLineTxt { get; set; }

    public void Show(CompositeStatus status)
    {
        Sign.UpdateTexture(status.Data.IconId);
        (StatusNameTxt.Term, StatusLineTxt.Term) = (status.Data.Title, status.Data.Description);
        var (term, number) = WhatIsLeft(status);
        LeftTxt.SetTerm(term, ("number", number));
    }

    private static (string Term, int Number) WhatIsLeft(CompositeStatus status)
    {
        var isBurn = status.Data.Category == EStatusCategory.Burn;
        // A burn goes on to the turn count even without a duration; other statuses without one
        // count their stack as hits.
        if (!status.Data.HasDuration && !isBurn)
        {
            return ("Screens/HudScreen/txtHitsLeft", status.Stack);
        }

        var players = GamePlayEngine.Module<IPlayerModule>();
        var owner = GamePlayEngine.Module<IEntityModule>().GetPlayerId(status.Owner);
        // Turns are counted for the player in whose turns the status acts. One on the local
        // player's hero that acts in opponent turns therefore reads as enemy turns left.
        var player = status.Data.ActsInOpponentTurns ? players.OpponentId(owner) : owner;
        // A burn's stack is its number of turns, so a stack of 3 shows 3; for the rest the clock
        // counts up to EndTurn.
        return (
            player == players.LocalPlayerId ? "Screens/HudScreen/txtYourTurnsLeft" : "Screens/HudScreen/txtEnemyTurnsLeft",
            isBurn ? status.Stack : GamePlayEngine.Module<IClockModule>().TurnsUntil(status.EndTurn, player));
    }
}
