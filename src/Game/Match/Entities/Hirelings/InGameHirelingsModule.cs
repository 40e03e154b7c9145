using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Status;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities.Hirelings;

/// <inheritdoc cref="IInGameHirelingsModule"/>
public sealed class InGameHirelingsModule : BaseGameplayModule, IInGameHirelingsModule
{
    /// <summary>What a hireling has in the turn in which it comes.</summary>
    internal static readonly StatusDataId Sleep = new("HirelingSleepStatus");

    public override string Id => nameof(IInGameHirelingsModule);

    public SpellId GetSummonSpell(PlayerId playerId, int index) => PlayerModule.GetPlayerInfo(playerId).Minions[index];

    public EntityDefinitionId GetSummonedHireling(SpellId summonSpell) => HirelingOf(Databases.Spells[summonSpell]);

    public bool IsHirelingSummoned(PlayerId owner, EntityDefinitionId entityDefinitionId) => FindHireling(owner, entityDefinitionId).Exists;

    public Entity FindHireling(PlayerId owner, EntityDefinitionId entityDefinitionId) => EntityModule.Entities.FirstOrDefault(
        entity => entity.Type == EEntityType.Hireling && entity.OwnerId == owner && entity.DefinitionId == entityDefinitionId, Entity.None);

    public EUserActionError CanSummonHireling(PlayerId playerId, SpellId summonSpell)
    {
        var hero = EntityModule.GetPlayerHero(playerId).Id;
        return IsHirelingSummoned(playerId, GetSummonedHireling(summonSpell)) ? EUserActionError.MinionAlreadyAlive
            : !GamePlayEngine.Module<IGameActionModule>().CanDoAction(hero, EPlayerActionType.Combat) ? EUserActionError.NoCombatAction
            : StatusModule.HasRestriction(hero, EStatusRestriction.NoSummonHireling) ? EUserActionError.StatusPrevent
            : EUserActionError.None;
    }

    public void CreateHireling(EntityDefinitionId definitionId, PlayerId playerId, int tile, int level)
    {
        var commands = GamePlayEngine.Module<ICommandModule>();
        if (!commands.IsSpeaker || Databases.Entities[definitionId].Type != EEntityType.Hireling)
        {
            return;
        }

        var hireling = new EntityCreationInfo(EntityModule.CreateEntityId(), definitionId, tile, EBoardOrientation.DOWN, ClockModule.BegunTurn, level: level);
        commands.GetCommand<CreateEntityEvent>().SendEvent(playerId, [hireling]);
    }

    public IReadOnlyDictionary<ECharacterInfoType, int> GetHirelingInfo(SpellDefinition summonSpell, int level, EClockCycle cycle) =>
        CharacterInfo.Of(CharacterOf(summonSpell), level, cycle);

    public IReadOnlyDictionary<ECharacterInfoType, int> GetHirelingUpgradeInfo(SpellGroupId spellGroupId, int level, EClockCycle cycle)
    {
        var card = GameEngine.Module<ICardModule>()[spellGroupId];
        var now = GetHirelingInfo(card.SpellDefinition, level, cycle);
        var isHighest = level >= GameEngine.Module<IGameBalancingModule>().GetMaxLevelForRarity(card.Rarity);
        var next = isHighest ? now : GetHirelingInfo(card.SpellDefinition, level + 1, cycle);
        return new OrderedDictionary<ECharacterInfoType, int>(now.Select(stat => KeyValuePair.Create(stat.Key, next[stat.Key] - stat.Value)));
    }

    public bool IsMainStat(SpellDefinition summonSpell, ECharacterInfoType stat) => CharacterOf(summonSpell).MainStat.Contains(stat);

    protected override IEnumerator OnEnable()
    {
        EntityModule.SpawnListener.ListenSpawn(EEntityType.Hireling, OnHirelingSpawn);
        yield break;
    }

    private static EntityDefinitionId HirelingOf(SpellDefinition summonSpell) =>
        summonSpell.GetSpellEffectData<CreateEntityEffectData>()?.ToCreateId ?? EntityDefinitionId.Invalid;

    private CharacterDefinition CharacterOf(SpellDefinition summonSpell) => (CharacterDefinition)Databases.Entities[HirelingOf(summonSpell)];

    // One that a resynchronisation brings back in a later turn has slept already.
    private void OnHirelingSpawn(EntityInfo hireling)
    {
        if (hireling.turnCreated == ClockModule.BegunTurn)
        {
            StatusModule.AddStatus(new StatusInfoToAdd(hireling.id, hireling.id, Sleep));
        }
    }
}
