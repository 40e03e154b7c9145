using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Collectibles;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.UI.Match.Hud.Buttons;
using Fennow.Game.UI.Match.Hud.Tooltips;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>
/// Shows the tooltip of a unit or a thing on the board when the pointer or the keys' cursor rests on it, unless something
/// is being aimed.
/// </summary>
internal sealed class BoardReading(HudScreenView view, PlayerOptions options)
{
    private FrameTask? resting;

    /// <summary>Also <see cref="Grid.OffBoard"/>.</summary>
    public void PointAt(int tile)
    {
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

        view.HideBoardTooltip();
    }

    private IEnumerator Rest(int tile)
    {
        yield return new WaitForSeconds(HudButton.RestSeconds, IsRealTime: true);
        if (options.Controller.AimedSpell.IsValid)
        {
            yield break;
        }

        var grid = GamePlayEngine.Module<IGridModule>();
        foreach (var piece in grid.GetEntitiesOnTile(tile))
        {
            if (TooltipOf(GamePlayEngine.Module<IEntityModule>().GetEntity(piece)) is not var (tooltip, fill))
            {
                continue;
            }

            var (camera, place) = (GamePlayEngine.Module<ICameraModule>(), grid.IndexToWorld(tile));
            view.ShowBoardTooltip(tooltip, fill, () => camera.WorldToViewportPoint(place) * view.Platform.Screen.Size);

            // It may walk on, fall or be picked up under a pointer that rests.
            while (grid.IsOnBoard(piece) && grid.GetEntityTile(piece) == tile)
            {
                yield return null;
            }

            view.HideBoardTooltip();
            yield break;
        }
    }

    /// <summary>Nothing for a piece that has none.</summary>
    private (HudTooltip Tooltip, Action Fill)? TooltipOf(Entity piece)
    {
        if (piece.Definition is CollectibleDefinition collectible)
        {
            return (view.CollectibleTooltip, () => view.CollectibleTooltip.SetupCollectibleData(collectible));
        }

        if (!piece.IsUnit)
        {
            return null;
        }

        var owner = GamePlayEngine.Module<IPlayerModule>().GetPlayerInfo(piece.OwnerId);
        if (piece.Type == EEntityType.Hero)
        {
            return (view.BoardHeroTooltip, () => view.BoardHeroTooltip.SetupHeroData(owner));
        }

        var (entities, hirelings) = (GamePlayEngine.Module<IEntityModule>(), GamePlayEngine.Module<IInGameHirelingsModule>());
        var summons = owner.Minions.FirstOrDefault(summons => hirelings.GetSummonedHireling(summons) == piece.DefinitionId, SpellId.Invalid);
        return summons.IsValid ? (view.BoardMinionTooltip, () => view.BoardMinionTooltip.SetupMinionData(new MatchCard(summons), entities.GetEntity(piece.Id))) : null;
    }
}
