/*
 * Waits until the pointer has rested on a tile, then shows the tooltip of the unit there. PointAt
 * drops the old wait and tooltip before it starts Rest, which looks for a unit only after the
 * delay and hands it to Show. Heroes get their tooltip at the portrait, other units the card of
 * the spell that summons them.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.UI.Match.Hud.Buttons;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>Shows the tooltip of a unit on the board when the pointer or the keys' cursor rests on it, unless something is being aimed.</summary>
internal sealed class UnitReading(HudScreenView view, PlayerOptions options)
{
    /// <summary>
    /// Stays set after Rest has run to its end; End is what clears it.
    /// </summary>
    private FrameTask? resting;

    /// <summary>Also <see cref="Grid.OffBoard"/>.</summary>
    public void PointAt(int tile)
    {
        // Comes first, so a pointer that sweeps over many tiles starts the wait anew on each.
        End();

        // Nothing is read under an introduction, nor while a lesson has taken the HUD away and moves the cursor by itself.
        if (tile != Grid.OffBoard && view.Visuals.TakesPointer)
        {
            resting = GamePlayEngine.CoroutineRunner(Rest(tile));
        }
    }

    public void End()
    {
        if (resting is not null)
        {
            GamePlayEngine.CoroutineStopper(resting);
            resting = null;
        }

        view.HideUnitTooltip();
    }

    private IEnumerator Rest(int tile)
    {
        // The tile and the aimed spell are looked at after the wait, so a unit that has left
        // meanwhile, or a spell picked up meanwhile, shows nothing.
        yield return new WaitForSeconds(HudButton.RestSeconds, IsRealTime: true);
        var unit = GamePlayEngine.Module<IGridModule>().GetEntitiesOnTile(tile)
            .Select(GamePlayEngine.Module<IEntityModule>().GetEntity)
            .FirstOrDefault(static piece => piece.IsUnit, Entity.None);
        if (unit.Exists && !options.Controller.AimedSpell.IsValid)
        {
            Show(unit, tile);
        }
    }

    private void Show(Entity unit, int tile)
    {
        var isOwn = unit.OwnerId == options.Player.PlayerId;
        if (unit.Type == EEntityType.Hero)
        {
            // It hangs below the portraits.
            var panel = isOwn ? view.Player : view.Opponent;
            view.ShowUnitTooltip(isOwn ? view.PlayerHeroTooltip : view.OpponentHeroTooltip, panel.Portrait.Area.Bounds.Center);
            return;
        }

        // The unit knows its definition but not its card, so the owner's minion spells are
        // searched for the one that summons it. Without a match no tooltip appears.
        var owner = GamePlayEngine.Module<IPlayerModule>().GetPlayerInfo(unit.OwnerId);
        var hirelings = GamePlayEngine.Module<IInGameHirelingsModule>();
        var summons = owner.Minions.FirstOrDefault(summons => hirelings.GetSummonedHireling(summons) == unit.DefinitionId, SpellId.Invalid);
        if (summons.IsValid)
        {
            var screen = view.Platform.Screen;
            var place = GamePlayEngine.Module<ICameraModule>().WorldToViewportPoint(GamePlayEngine.Module<IGridModule>().IndexToWorld(tile));
            view.MinionTooltip.SetupMinionData(new MatchCard(summons));
            // The viewport position is a fraction of the screen: 0.5 across a width of 1920 gives
            // 960.
            view.ShowUnitTooltip(view.MinionTooltip, place * new Vector2(screen.Width, screen.Height));
        }
    }
}
