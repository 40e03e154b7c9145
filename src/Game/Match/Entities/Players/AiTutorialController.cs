using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>The opponent of the tutorial battle. It moves its hero, summons its first hireling, ends its turn, and never acts again.</summary>
public sealed class AiTutorialController : AiController
{
    private const float SecondsBeforeStep = 2;
    private const int MoveTile = 78;
    private const int MoveRange = 5;
    private const int SummonTile = 43;

    private readonly Queue<Action> steps;

    public AiTutorialController(PlayerId playerId)
        : base(playerId) => steps = new([Move, Summon, () => RegisterAction(EPlayerActionType.EndTurn)]);

    public override EPlayerControllerType ControllerType => EPlayerControllerType.AiTutorial;

    private Entity Hero => EntityModule.GetPlayerHero(PlayerId);

    protected override void WaitForAction_Internal() => Decision = GamePlayEngine.CoroutineRunner(TakeNextStep());

    private IEnumerator TakeNextStep()
    {
        yield return new WaitForSeconds(SecondsBeforeStep);
        Decision = null;
        if (steps.TryDequeue(out var step))
        {
            step();
        }
    }

    private void Move()
    {
        var grid = GamePlayEngine.Module<IGridModule>();
        var pattern = UnitOrders.MovePatternOf(Hero).TileOffsetFromOrigin;
        var from = grid.GetEntityTile(Hero.Id);
        RegisterMove(Hero.Id, grid.Pathfinder.Pathfind(from, MoveTile, pattern, MoveRange, Hero.Id, moveCandidate: null, tryToAvoidDanger: false));
    }

    private void Summon() =>
        RegisterCast(Hero.Id, [SummonTile], GamePlayEngine.Module<IInGameHirelingsModule>().GetSummonSpell(PlayerId, 0), EPlayerActionType.Spell);
}
