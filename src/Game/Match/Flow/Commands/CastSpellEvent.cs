/*
 * Sends a unit's spell cast to the room and, when the queued command runs, passes it to the spell
 * module, whose task holds back the next command.
 */
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>A unit casts a spell on some tiles. Whether it may is for the sender to ask.</summary>
public sealed class CastSpellEvent() : BaseEventDefinition<CastSpellCommandDto>(GameEventConfig.TwoWay)
{
    /// <summary>
    /// The mana cost and the caster's owner are read from the sender's board at the time of
    /// sending; Run uses neither.
    /// </summary>
    public QueueId SendEvent(PlayerId owner, ESpellType type, EntityId caster, int[] targets, SpellId spellId) => Send(owner, new()
    {
        type = type,
        caster = caster,
        targets = targets,
        spellId = spellId,
        manaCost = (byte)new SpellCostInfo(caster, GameEngine.Module<IDatabasesModule>().Spells[spellId]).CostQuantity,
        casterOwner = GamePlayEngine.Module<IEntityModule>().GetPlayerId(caster),
    });

    /// <summary>
    /// A missing target list counts as an empty one.
    /// </summary>
    protected override FrameTask Run(CastSpellCommandDto dto) => GamePlayEngine.Module<ISpellModule>().Cast(dto.spellId, dto.targets ?? [], dto.caster);
}
