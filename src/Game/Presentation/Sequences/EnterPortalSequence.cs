/*
 * Plays the end of a match won at the opponent's portal, as one coroutine that starts once Init
 * has named the winner. While the HUD's fade covers the board, it spawns the camera shot and puts
 * both heroes at the loser's portal. Then it uncovers them, starts the portal's game-over
 * animation and spawns an effect whose events drive the rest: Swallow listens to them, and
 * HideHero takes the winner off the board when the effect reports it.
 */
using System.Collections;
using System.Collections.Immutable;
using System.Numerics;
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
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>A player has won by a portal rush: their hero leaves through the opponent's portal.</summary>
public sealed class EnterPortalSequence : BaseScriptedSequence
{
    private const float FadeSeconds = 0.5f;

    /// <summary>For an effect that never says that it is complete.</summary>
    private const double LongestDeparture = 4;

    /// <summary>In tiles: from the portal to the loser, and from its middle to the winner.</summary>
    private const float Apart = 1.3f, BeforeArch = 0.6f;

    private static readonly WaitForSeconds covered = new(0.6f), afterwards = new(2);
    private static readonly VfxId enemyPortalVfx = new("Portal_FX_Root_Red"), ownPortalVfx = new("Portal_FX_Root_Blue");
    private static readonly AnimId win = new("Win"), beaten = new("Beaten");

    /// <summary>Where the loser may stand, the best place first.</summary>
    private static readonly ImmutableArray<Point> besidePortal = [new(1, 0), new(-1, 0), new(1, -1), new(-1, -1), new(1, 1), new(-1, 1)];

    /// <summary>
    /// Set by Init, which must run before the sequence does: the hero, the portal's tile and the
    /// colour are all derived from it.
    /// </summary>
    private PlayerId winner;

    private EntityId Hero => EntityModule.GetPlayerHero(winner).Id;

    internal void Init(PlayerId player) => winner = player;

    protected override IEnumerator ExecuteWithOptional()
    {
        var (grid, winnerIsLocalPlayer) = (GamePlayEngine.Module<IGridModule>(), winner == PlayerModule.LocalPlayerId);
        ClearTheView();
        yield return IHud.Current?.FadeTransition(fadeIn: true, FadeSeconds);

        // The portal belongs to the loser, so it is looked up through the winner's opponent.
        var tile = GamePlayEngine.Module<IMapModule>().GetPortalTileOf(PlayerModule.GetPlayerInfo(PlayerModule.OpponentId(winner)));
        CameraModule.SpawnCameraContext<EnterPortalContext>(
            shot => shot.Init(winnerIsLocalPlayer ? BoardSideId.Right : BoardSideId.Left, grid.IndexToWorld(tile))).Execute();
        // Only after the fade above has been waited for, or the player would see both heroes jump
        // to their places.
        PlaceHeroes(tile);
        yield return covered;

        GameEngine.Module<ISoundModule>().PlaySound("gameplay_PortalRush");
        yield return IHud.Current?.FadeTransition(fadeIn: false, FadeSeconds);
        foreach (var piece in grid.GetEntitiesOnTile(tile))
        {
            EntityModule.GetEntityInstance(piece)?.GetComponentInChildren<PortalTile>()?.PlayGameOver();
        }

        // The colour is the portal owner's as this client sees it: a local winner leaves through
        // the enemy's red portal, a local loser watches their own blue one.
        var effect = GameEngine.Module<IVfxModule>().SpawnVfx(grid.IndexToWorld(tile), winnerIsLocalPlayer ? enemyPortalVfx : ownPortalVfx);
        yield return effect.UntilReady();
        // Without a PortalVfx in the effect nothing calls HideHero, so the winner stays visible
        // and only the closing wait follows.
        if (effect.Object.GetInChildren<PortalVfx>(includeInactive: true) is { } gate)
        {
            yield return Swallow(gate);
        }

        yield return afterwards;
        effect.Dispose();
    }

    /// <summary>The two are seen together, the winner before the portal's arch. Under the cover nobody sees them come.</summary>
    private void PlaceHeroes(int portal)
    {
        var (grid, loser) = (GamePlayEngine.Module<IGridModule>(), EntityModule.GetPlayerHero(PlayerModule.OpponentId(winner)).Id);
        var (gate, free) = (grid.IndexToWorld(portal), grid.GetTilePattern(portal, besidePortal, tile => grid.IsFreeFor(tile, loser)));
        // The first free tile in the order of preference gives the direction only. Lerp does not
        // clamp, so with 1.3 the loser stands beyond that tile's middle: for a neighbour one unit
        // away along X, 1.3 units from the gate. With no tile free the loser stays where they are.
        Vector3? aside = free is [var tile, ..] ? Vector3.Lerp(gate, grid.IndexToWorld(tile), Apart) : PositionOf(loser);
        Place(Hero, gate - (Vector3.UnitZ * BeforeArch), lookingAt: aside ?? gate, win);
        Place(loser, aside ?? gate, lookingAt: gate, beaten);
    }

    private static void Place(EntityId hero, Vector3 place, Vector3 lookingAt, AnimId clip)
    {
        if (EntityModule.GetEntityInstance(hero)?.Visual is { } visual)
        {
            visual.SetPosition(place);
            visual.SetLookAtTarget(lookingAt, isInstant: true);
            GamePlayEngine.Module<IAnimationModule>().PlayAnim(hero, clip);
        }
    }

    private IEnumerator Swallow(PortalVfx gate)
    {
        var (clock, isComplete) = (GameEngine.Platform.Clock, false);
        void OnComplete() => isComplete = true;

        // Both handlers are attached before the effect is told to play, so that an event raised at
        // once is not missed.
        gate.Despawned += HideHero;
        gate.Complete += OnComplete;
        try
        {
            gate.PlayUnSpawn();
            // Ends at Complete or after 4 seconds of game time, whichever is first: begun at 10,
            // it gives up in the first frame at 14 or later.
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

    /// <summary>
    /// Runs on Despawned, not on Complete, so the hero can vanish while the effect is still
    /// playing. The statuses are removed before the figure is switched off.
    /// </summary>
    private void HideHero()
    {
        GamePlayEngine.Module<IStatusModule>().RemoveAllStatusForOwner(Hero);
        EntityModule.GetEntityInstance(Hero)?.Visual.Object.SetActive(false);
    }
}
