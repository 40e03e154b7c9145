namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>What a status does when its event comes.</summary>
public enum EEventStatusEffect
{
    ConsumeStack = 0,
    CastSpellOnSelf = 1,
    CastSpellOnTarget = 2,
    ApplyStatusOnSelf = 3,
    ApplyStatusOnTarget = 4,
    RemoveStatus = 5,
    PlayAnim = 6,
    CastSpellOnOwnTile = 7,
}
