namespace Fennow.Game.Match;

/// <summary>Marks the interfaces under which the <see cref="GamePlayEngine"/> holds its modules.</summary>
public interface IBaseGameplayModule;
