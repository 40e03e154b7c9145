namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>What a status does when another one comes or goes.</summary>
public enum EOnStatusEffectEvent
{
    ConsumeStack = 0,
    CastSpellOnSelf = 1,
    ApplyStatusOnSelf = 2,
    RemoveStatus = 3,
    PlayAnim = 4,
    CastSpellOnOwnTile = 5,
}
