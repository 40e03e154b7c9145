using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Traps;

/// <summary>Lays traps, hides them from the opponent, sets them off and takes them away when their time is up.</summary>
public interface ITrapModule : IBaseGameplayModule
{
    /// <summary>Destroys the traps whose time is up. For the start of every turn, once it counts as begun.</summary>
    void StartTurn();

    /// <summary>The speaker sends the command with which both clients get the trap. Does nothing for what is no trap.</summary>
    void CreateTrap(EntityDefinitionId definitionId, PlayerId owner, int tile, sbyte level);

    /// <summary>Sets off the first trap that an enemy of the target has laid on the tile.</summary>
    FrameTask TriggerTrap(int tile, EntityId target);

    /// <summary>Sets off a guard that is a trap; nothing for any other guard.</summary>
    FrameTask? OnGuardZoneEntered(EntityId guard);

    void ShowTrap(EntityId id);

    void HideTrap(EntityId id);
}
