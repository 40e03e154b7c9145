using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>A player has won by a portal rush: their hero leaves through the opponent's portal.</summary>
public sealed class EnterPortalSequence : BaseScriptedSequence
{
    private const float FadeSeconds = 0.5f;

    /// <summary>For an effect that never says that it is complete.</summary>
    private const double LongestDeparture = 4;

    private static readonly WaitForSeconds Covered = new(0.2f), Afterwards = new(2);

    /// <summary>The portal's light covers the cut: in this moment a black screen would look like a crash.</summary>
    private static readonly Color EnemyPortalLight = Color.FromHex("#F08A5A"), OwnPortalLight = Color.FromHex("#2F6FD0");
    private static readonly VfxId EnemyPortalVfx = new("Portal_FX_Root_Red"), OwnPortalVfx = new("Portal_FX_Root_Blue");
    private static readonly AnimId Win = new("Win");

    private PlayerId winner;

    private EntityId Hero => EntityModule.GetPlayerHero(winner).Id;

    internal void Init(PlayerId player) => winner = player;

    protected override IEnumerator ExecuteWithOptional()
    {
        var (grid, winnerIsLocalPlayer) = (GamePlayEngine.Module<IGridModule>(), winner == PlayerModule.LocalPlayerId);
        var light = winnerIsLocalPlayer ? EnemyPortalLight : OwnPortalLight;
        ClearTheView();
        yield return IHud.Current?.FadeTransition(fadeIn: true, FadeSeconds, light);

        var tile = GamePlayEngine.Module<IMapModule>().GetPortalTileOf(PlayerModule.GetPlayerInfo(PlayerModule.OpponentId(winner)));
        CameraModule.SpawnCameraContext<EnterPortalContext>(
            shot => shot.Init(winnerIsLocalPlayer ? BoardSideId.Right : BoardSideId.Left, grid.IndexToWorld(tile))).Execute();
        GamePlayEngine.Module<IAnimationModule>().PlayAnim(Hero, Win);
        yield return Covered;

        GameEngine.Module<ISoundModule>().PlaySound("gameplay_PortalRush");
        yield return IHud.Current?.FadeTransition(fadeIn: false, FadeSeconds, light);
        foreach (var piece in grid.GetEntitiesOnTile(tile))
        {
            EntityModule.GetEntityInstance(piece)?.GetComponentInChildren<PortalTile>()?.PlayGameOver();
        }

        var effect = GameEngine.Module<IVfxModule>().SpawnVfx(grid.IndexToWorld(tile), winnerIsLocalPlayer ? EnemyPortalVfx : OwnPortalVfx);
        yield return effect.UntilReady();
        if (effect.Object.GetInChildren<PortalVfx>(includeInactive: true) is { } gate)
        {
            yield return Swallow(gate);
        }

        yield return Afterwards;
        effect.Dispose();
    }

    private IEnumerator Swallow(PortalVfx gate)
    {
        var (clock, isComplete) = (GameEngine.Platform.Clock, false);
        void OnComplete() => isComplete = true;

        gate.Despawned += HideHero;
        gate.Complete += OnComplete;
        try
        {
            gate.PlayUnSpawn();
            for (var deadline = clock.GameTime + LongestDeparture; !isComplete && clock.GameTime < deadline;)
            {
                yield return null;
            }
        }
        finally
        {
            // The effect goes back into its pool.
            gate.Despawned -= HideHero;
            gate.Complete -= OnComplete;
        }
    }

    private void HideHero()
    {
        GamePlayEngine.Module<IStatusModule>().RemoveAllStatusForOwner(Hero);
        EntityModule.GetEntityInstance(Hero)?.Visual.Object.SetActive(false);
    }
}
