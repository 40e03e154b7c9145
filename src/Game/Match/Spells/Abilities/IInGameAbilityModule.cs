using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>Knows the abilities that the heroes bring into the match, and keeps the passive ones in step with the day.</summary>
public interface IInGameAbilityModule : IBaseGameplayModule
{
    /// <summary>Whether the player's active ability may be used now.</summary>
    EUserActionError CanActivateAbility(PlayerId playerId);

    /// <summary>The first of this kind that the player has brought, if any.</summary>
    AbilityDefinition? GetAbility(IPlayerInfo player, ESpellActivationType type);

    /// <summary>The spell of the player's active ability; invalid for a player who has none.</summary>
    SpellId GetActivatedSpell(PlayerId playerId);

    /// <summary>Gives back the statuses of passive abilities that a spell has wiped.</summary>
    void StartTurn();

    /// <summary>Dusk or dawn: the passive abilities of the old half end, and those of the new one begin.</summary>
    void BeginHalf();
}
