/*
 * Creates a piece from a definition when a spell effect runs. The data names the definition and
 * the level, and the effect looks up the definition's type to choose the way. Hirelings and traps
 * go straight to their own modules; for other types the speaker sends a command that carries the
 * new piece.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Puts a hireling, a trap or another piece on the aimed tile.</summary>
public sealed class CreateEntityEffectData : SpellEffectData<CreateEntityEffect>
{
    public EntityDefinitionId ToCreateId { get; init; } = EntityDefinitionId.Invalid;

    public sbyte Level { get; init; } = 1;
}

/// <summary>Only the speaker asks for the new piece; it appears on both clients when that command runs.</summary>
public sealed class CreateEntityEffect : InstantSpellEffect<CreateEntityEffectData>
{
    protected override void Apply(CreateEntityEffectData data, SpellEffectArgs args)
    {
        var (owner, tile) = (OwnerOf(args.Caster), args.Target.TileTargeted);
        var commands = GamePlayEngine.Module<ICommandModule>();
        // The order counts: the last case matches whatever type is left, but only on the speaker.
        // Elsewhere no case matches and nothing happens here.
        switch (GameEngine.Module<IDatabasesModule>().Entities[data.ToCreateId].Type)
        {
            case EEntityType.Hireling:
                GamePlayEngine.Module<IInGameHirelingsModule>().CreateHireling(data.ToCreateId, owner, tile, data.Level);
                break;
            case EEntityType.Trap:
                GamePlayEngine.Module<ITrapModule>().CreateTrap(data.ToCreateId, owner, tile, data.Level);
                break;
            case var _ when commands.IsSpeaker:
                // The entity id is made once, by the speaker, and travels inside the command.
                commands.GetCommand<CreateEntityEvent>().SendEvent(owner, [new(Entities.CreateEntityId(), data.ToCreateId, tile, level: data.Level)]);
                break;
        }
    }
}
