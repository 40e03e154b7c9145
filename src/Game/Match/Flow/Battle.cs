namespace Fennow.Game.Match.Flow;

/// <summary>What kind of match this is. It is fixed when the match begins, since a victory moves the tutorial on before the match is left.</summary>
/// <param name="Number">Which of the training battles, from 0 to 2.</param>
public sealed record Battle(EBattleType Type, int Number = 0);
