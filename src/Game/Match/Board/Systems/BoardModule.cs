/*
 * Builds the systems that change a piece's place and hands them out by type; before initialisation
 * has run, the dictionary is empty and a lookup throws.
 */
using System.Collections;

namespace Fennow.Game.Match.Board.Systems;

/// <inheritdoc cref="IBoardModule"/>
public sealed class BoardModule : BaseGameplayModule, IBoardModule
{
    private Dictionary<Type, EntityBoardSystem> boardSystem = [];

    public override string Id => nameof(IBoardModule);

    public T BoardSystem<T>()
        where T : EntityBoardSystem => (T)boardSystem[typeof(T)];

    protected override IEnumerator Initialize_Internal()
    {
        EntityBoardSystem[] systems = [new MoveEntityBoardSystem(), new TeleportEntityBoardSystem(), new ShoveEntityBoardSystem()];
        // Keyed by concrete type, so asking for the base class throws.
        boardSystem = systems.ToDictionary(system => system.GetType());
        yield break;
    }
}
