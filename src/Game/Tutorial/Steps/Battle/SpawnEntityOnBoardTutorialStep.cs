/*
 * Turns the column and row into a tile index, looks up the entity's type among the definitions and
 * lets the module for that type create the piece. Nothing here waits, so the step ends in the pass
 * in which it starts.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Puts a hireling, a trap or any other piece on the board, each in the way of its kind.</summary>
public sealed class SpawnEntityOnBoardTutorialStep : NeutralPieceTutorialStep
{
    public enum EOwner
    {
        Gaia = 0,
    }

    /// <summary>Column and row.</summary>
    public required Point Tile { get; init; }

    public EOwner Owner { get; init; }

    public sbyte Level { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        // The creating calls below take an index of the grid, not a Point.
        var tile = GridModule.GridToIndex(Tile);
        switch (GameEngine.Module<IDatabasesModule>().Entities[EntityToSpawn].Type)
        {
            case EEntityType.Hireling:
                GamePlayEngine.Module<IInGameHirelingsModule>().CreateHireling(EntityToSpawn, PlayerId.Gaia, tile, Level);
                break;
            case EEntityType.Trap:
                GamePlayEngine.Module<ITrapModule>().CreateTrap(EntityToSpawn, PlayerId.Gaia, tile, Level);
                break;
            // A type without a case of its own goes through the inherited Create, which gets the
            // tile and level but no owner.
            default:
                Create(tile, Level);
                break;
        }

        yield break;
    }
}
