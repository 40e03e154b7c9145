/*
 * Sets two heroes close to the loser's portal and then plays the winner's last move. Prepare must
 * come before each Play, as it picks the winner, whom the tile helpers and both endings read, and
 * begins a new match. No turn is begun: Kill and Rush send the winner's commands directly, without
 * the player's input.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Presentation.Sequences;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Samples.Matches;

/// <summary>Ends one match after the other, between any two heroes: by the last blow or by a portal rush.</summary>
/// <param name="match">With the first player as the local one.</param>
internal sealed class EndingStage(LocalMatch match, bool isRush)
{
    /// <summary>How many tiles before the loser's portal the two stand.</summary>
    private const int LoserAt = 2, StrikerAt = 3, RunnerAt = 1;

    private PlayerId winner;

    /// <summary>
    /// Entities without skins are left out, since LocalMatch.Player looks up a day and a night skin
    /// and throws if one is missing.
    /// </summary>
    public static IReadOnlyList<EntityDefinitionId> Heroes =>
        [.. GameEngine.Module<IDatabasesModule>().Entities.Keys.Where(static entity => GameEngine.Module<IDatabasesModule>().Skins.GetSkinsForHeroEntityId(entity).Count > 0)];

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    private static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    private static IPlayerModule Players => GamePlayEngine.Module<IPlayerModule>();

    public IEnumerator Prepare(MapId map, int dayStep, EntityDefinitionId ours, EntityDefinitionId theirs, bool isWon)
    {
        winner = isWon ? LocalMatch.First : LocalMatch.Second;
        // The tile function runs inside Begin, once the players are introduced and the map is
        // loaded; BeforePortal needs both. For a kill the striker ends up diagonally next to the
        // loser: three tiles before the portal and one row aside, against two tiles in the
        // portal's row.
        return match.Begin(
            map,
            [LocalMatch.Player(LocalMatch.First, ours), LocalMatch.Player(LocalMatch.Second, theirs)],
            dayStep,
            owner => owner != winner ? BeforePortal(LoserAt) : isRush ? BeforePortal(RunnerAt) : Aside(BeforePortal(StrikerAt)));
    }

    public IEnumerator Play() => isRush ? Rush() : Kill();

    /// <summary>
    /// Counts along the row, towards the winner's side: with the portal on tile 58, two tiles
    /// before it is 56 for the first player, who comes from the left; with it on tile 50, it is 52
    /// for the second.
    /// </summary>
    private int BeforePortal(int tiles) =>
        GamePlayEngine.Module<IMapModule>().GetPortalTileOf(Players.GetPlayerInfo(Players.OpponentId(winner))) + (winner == LocalMatch.First ? -tiles : tiles);

    /// <summary>A blow from the side turns the loser, as most do.</summary>
    private int Aside(int tile) => Grid.GridToIndex(Grid.IndexToGrid(tile) is var (x, y) ? new Point(x, y + (winner == LocalMatch.First ? 1 : -1)) : default);

    private IEnumerator Kill()
    {
        var (hero, victim) = (Entities.GetPlayerHero(winner), Entities.GetPlayerHero(Players.OpponentId(winner)));
        // Written straight into the stats before the blow is sent, so that the basic attack finds
        // a single hit point left.
        GamePlayEngine.Module<IStatsModule>().SetStatValue(victim.StatsPackId, EStat.HitPoints, 1);
        GamePlayEngine.Module<ICommandModule>().GetCommand<CastSpellEvent>()
            .SendEvent(winner, ESpellType.Attack, hero.Id, [Grid.GetEntityTile(victim.Id)], Entities.GetEntityBasicAttack(hero.Id, isRanged: false));
        return match.UntilAtRest();
    }

    private IEnumerator Rush()
    {
        // The path starts with the tile on which Prepare put the runner and ends on the portal
        // itself.
        var path = new TilePath([BeforePortal(1), BeforePortal(0)]);
        GamePlayEngine.Module<ICommandModule>().GetCommand<MoveEvent>().SendEvent(winner, Entities.GetPlayerHero(winner).Id, path);
        // The walk has to finish first, or the portal sequence would start while the hero is still
        // on its way.
        yield return match.UntilAtRest();
        yield return GamePlayEngine.Module<IScriptedSequenceModule>().Execute<EnterPortalSequence>(rush => rush.Init(winner));
    }
}
