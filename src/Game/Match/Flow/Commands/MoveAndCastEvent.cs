/*
 * Carries a unit's walk and the attack after it as one command. SendEvent packs caster, path,
 * targets and spell into the command, and Run turns a received one into a coroutine that waits for
 * the move, raises OnEntityMoveCompleted, and only then asks CanAttack. The answer depends on the
 * state of the board after the walk, so nothing about the attack is settled when the command is
 * sent.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>A unit walks up to its target and attacks. When something on the way prevents the attack, it keeps it for later.</summary>
public sealed class MoveAndCastEvent() : BaseEventDefinition<MoveAndCastCommandDto>(GameEventConfig.TwoWay)
{
    private readonly IDatabasesModule databases = GameEngine.Module<IDatabasesModule>();
    private readonly IBoardModule boardModule = GamePlayEngine.Module<IBoardModule>();
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly IGameActionModule gameActionModule = GamePlayEngine.Module<IGameActionModule>();
    private readonly IGridModule gridModule = GamePlayEngine.Module<IGridModule>();
    private readonly ISpellModule spellModule = GamePlayEngine.Module<ISpellModule>();
    private readonly IStatusModule statusModule = GamePlayEngine.Module<IStatusModule>();

    /// <summary>Before it is decided whether the attack follows.</summary>
    public event Action? OnEntityMoveCompleted;

    public QueueId SendEvent(PlayerId owner, ESpellType type, EntityId caster, TilePath path, int[] targets, SpellId spellId) =>
        Send(owner, new() { type = type, caster = caster, path = path, targets = targets, spellId = spellId });

    protected override FrameTask Run(MoveAndCastCommandDto dto) => GamePlayEngine.CoroutineRunner(MoveAndCast(dto));

    private IEnumerator MoveAndCast(MoveAndCastCommandDto dto)
    {
        yield return boardModule.BoardSystem<MoveEntityBoardSystem>().Move(dto.caster, dto.path);
        OnEntityMoveCompleted.RaiseSafely();
        // Asked only after the move has ended, because the walk itself can change where the unit
        // stands, whether it lives and what it may do.
        if (CanAttack(dto))
        {
            yield return spellModule.Cast(dto.spellId, dto.targets ?? [], dto.caster);
        }
        else if (gridModule.IsOnBoard(dto.caster))
        {
            // Gives up the combat action that the attack would have used. A unit that has left the
            // board is skipped, while a dead one still on the board gets here.
            gameActionModule.CancelAction(dto.caster, EPlayerActionType.Combat);
        }
    }

    /// <summary>
    /// The order counts: the tile is read only once the unit is known to be on the board. With the
    /// path 4, 5, 6 a unit that was stopped on 5 does not attack. A path that is null or has no
    /// tiles also means no attack, as there is no last tile to compare.
    /// </summary>
    private bool CanAttack(MoveAndCastCommandDto dto) =>
        gridModule.IsOnBoard(dto.caster)
        && !entityModule.EntitySystem<IsDeadEntitySystem>().IsDead(dto.caster)
        && dto.path?.Tiles is [.., var lastTile]
        && gridModule.GetEntityTile(dto.caster) == lastTile
        && spellModule.CanCastSpell(new SpellCostInfo(dto.caster, databases.Spells[dto.spellId])) == EUserActionError.None
        && !statusModule.HasRestriction(dto.caster, EStatusRestriction.NoAttack);
}
