using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Hirelings;

/// <summary>Summons hirelings, and tells the screens what they are like. A player has each at most once on the board.</summary>
public interface IInGameHirelingsModule : IBaseGameplayModule
{
    /// <summary>Fails for a slot that the player does not have.</summary>
    SpellId GetSummonSpell(PlayerId playerId, int index);

    /// <summary>Invalid for a spell that creates nothing.</summary>
    EntityDefinitionId GetSummonedHireling(SpellId summonSpell);

    bool IsHirelingSummoned(PlayerId owner, EntityDefinitionId entityDefinitionId);

    /// <summary>That hireling of the player on the board; <see cref="Entity.None"/> when it is not there.</summary>
    Entity FindHireling(PlayerId owner, EntityDefinitionId entityDefinitionId);

    EUserActionError CanSummonHireling(PlayerId playerId, SpellId summonSpell);

    /// <summary>
    /// Both clients may call it. Only the speaker sends the command, and the hireling appears when that runs. Any other kind
    /// of piece is passed over.
    /// </summary>
    void CreateHireling(EntityDefinitionId definitionId, PlayerId playerId, int tile, int level);

    /// <summary>Health, movement, range, damage and guard zone, in this order.</summary>
    IReadOnlyDictionary<ECharacterInfoType, int> GetHirelingInfo(SpellDefinition summonSpell, int level, EClockCycle cycle);

    /// <summary>What the next level adds to each; nothing at the highest.</summary>
    IReadOnlyDictionary<ECharacterInfoType, int> GetHirelingUpgradeInfo(SpellGroupId spellGroupId, int level, EClockCycle cycle);

    bool IsMainStat(SpellDefinition summonSpell, ECharacterInfoType stat);
}
