namespace Fennow.Game.Match.Status;

/// <summary>The events of a match to which a status can answer.</summary>
public enum EHookType
{
    OnOwnerTurnStart = 2,
    OnAnyTurnStart = 3,
    OnDayBegin = 4,
    OnNightBegin = 5,
    OnDayNightBegin = 6,
    OnEnemyEnterGuardZone = 7,
    OnStatusCasterDeath = 8,
    OnStatusCasterMove = 9,
    OnStatusCasterUseBasicAttack = 10,
    OnOwnerEnterGuardZone = 11,
    OnUseBasicAttack = 12,
}
