namespace Fennow.Game.Match.Flow;

/// <summary>What a match is played for; the default is a ranked one.</summary>
public enum EBattleType
{
    Default = 0,
    Tutorial = 1,
    Training = 2,
    Campaign = 3,
}
