namespace Fennow.Game.Match.Board.Systems;

/// <summary>Hands out the systems through which alone a piece changes its place: move, shove and teleport.</summary>
public interface IBoardModule : IBaseGameplayModule
{
    T BoardSystem<T>()
        where T : EntityBoardSystem;
}
