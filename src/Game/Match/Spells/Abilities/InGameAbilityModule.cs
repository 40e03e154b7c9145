/*
 * Keeps the abilities that each player has brought, and switches the passive ones on and off.
 * OnGameSetupComplete fills the table; until then no active ability is found and the passes over
 * the passive ones do nothing. A new turn, a new half, a spawned hero or hireling and a
 * resynchronisation all lead to UpdatePassiveAbilities, which removes the effects of the other
 * half and applies those of the present one. For the active ability, the module tells whether it
 * may be used and which spell it casts.
 */
using System.Collections;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Spells.Abilities;

/// <inheritdoc cref="IInGameAbilityModule"/>
public sealed class InGameAbilityModule : BaseGameplayModule, IInGameAbilityModule
{
    /// <summary>The player with the smaller number first, so that both clients add their statuses in one order.</summary>
    private readonly OrderedDictionary<PlayerId, AbilityDefinition[]> activeAbilities = [];

    public override string Id => nameof(IInGameAbilityModule);

    public EUserActionError CanActivateAbility(PlayerId playerId)
    {
        var hero = EntityModule.GetPlayerHero(playerId).Id;
        // A player without an active ability gets the same answer as one whose hero has no combat
        // action left.
        if (GetActiveAbility(playerId) is not { } ability || !GamePlayEngine.Module<IGameActionModule>().CanDoAction(hero, EPlayerActionType.Combat))
        {
            return EUserActionError.NoCombatAction;
        }

        // NoAbilities forbids them all, NoMove only a spell that teleports: a hero who cannot move
        // may still use any other.
        if (StatusModule.HasRestriction(hero, EStatusRestriction.NoAbilities)
            || (StatusModule.HasRestriction(hero, EStatusRestriction.NoMove) && Teleports(Databases.Spells[ability.ActiveAbilitySpell])))
        {
            return EUserActionError.StatusPrevent;
        }

        return ability.ClockCycle.Refusal();
    }

    /// <summary>
    /// Reads the player's info and the database instead of the table, so it does not depend on the
    /// setup being complete.
    /// </summary>
    public AbilityDefinition? GetAbility(IPlayerInfo player, ESpellActivationType type) =>
        Array.Find(GetAbilities(player), ability => ability.ActivationType == type);

    public SpellId GetActivatedSpell(PlayerId playerId) => GetActiveAbility(playerId)?.ActiveAbilitySpell ?? SpellId.Invalid;

    /// <summary>
    /// Marked as a resynchronisation because the half is not new: missing statuses come back, but
    /// spells that are cast at dusk or dawn are not cast again.
    /// </summary>
    public void StartTurn() => StartCoroutine(UpdatePassiveAbilities(ClockModule.CurrentCycle, isResynch: true));

    /// <summary>
    /// Goes by the cycle that the clock shows now, so the clock has to turn before this is called.
    /// </summary>
    public void BeginHalf() => StartCoroutine(UpdatePassiveAbilities(ClockModule.CurrentCycle, isResynch: false));

    public override void OnDisable()
    {
        base.OnDisable();
        // OnGameSetupComplete adds with TryAdd, which would leave old entries in place.
        activeAbilities.Clear();
    }

    protected override IEnumerator OnEnable()
    {
        EntityModule.SpawnListener.ListenSpawn(EEntityType.Hero, OnUnitSpawn);
        EntityModule.SpawnListener.ListenSpawn(EEntityType.Hireling, OnUnitSpawn);
        yield break;
    }

    protected override IEnumerator OnGameSetupComplete()
    {
        var players = PlayerModule;
        foreach (var playerId in new[] { players.MasterPlayerId, players.OpponentId(players.MasterPlayerId) })
        {
            activeAbilities.TryAdd(playerId, GetAbilities(players.GetPlayerInfo(playerId)));
        }

        yield break;
    }

    /// <summary>Once the turns have begun the room holds the statuses, and a resynchronisation adds none of its own.</summary>
    protected override IEnumerator OnResync() => UpdatePassiveAbilities(ClockModule.CurrentCycle, isResynch: true, keepsStatuses: ClockModule.BegunTurn >= 0);

    /// <summary>
    /// The effect may stand in either of the spell's two lists.
    /// </summary>
    private static bool Teleports(SpellDefinition spell) =>
        spell.SpellEffects.Concat(spell.BaseSpellEffects).Any(effect => effect is TeleportEntityEffectData);

    private AbilityDefinition? GetActiveAbility(PlayerId playerId) =>
        Array.Find(activeAbilities.GetValueOrDefault(playerId, []), ability => ability.ActivationType == ESpellActivationType.Active);

    /// <summary>In the player's order. A number that the hero has no ability for is passed over.</summary>
    private AbilityDefinition[] GetAbilities(IPlayerInfo player)
    {
        var known = Databases.Abilities.GetAbilitiesforHero(player.HeroDefinitionId).Select(entry => entry.Ability);
        // Each number gives one ability or none: with abilities 1 to 3 known, the numbers [3, 7,
        // 1] give the third and then the first.
        return [.. player.Abilities.SelectMany(number => known.Where(ability => ability.Order == number).Take(1))];
    }

    private void OnUnitSpawn(EntityInfo unit)
    {
        // A resynchronisation has its own pass, when the units have the room's statuses.
        if (!EntityModule.IsResyncing)
        {
            // The pass covers both players and all their units, not just the new one, so effects
            // have to bear being applied twice.
            StartCoroutine(UpdatePassiveAbilities(ClockModule.CurrentCycle, isResynch: true));
        }
    }

    private IEnumerator UpdatePassiveAbilities(EClockCycle cycle, bool isResynch, bool keepsStatuses = false)
    {
        foreach (var (playerId, abilities) in activeAbilities)
        {
            var args = new AbilityEffectArgs(playerId, cycle, isResynch);
            // True gathers the effects that hold now, false those that do not. At night, abilities
            // of the night and those with None go to true and those of the day to false; when the
            // cycle itself is None, all go to true. With keepsStatuses, status effects are in
            // neither group, and so are neither added nor removed. A group without entries is
            // simply empty.
            var effects = abilities.Where(ability => ability.ActivationType == ESpellActivationType.Passive)
                .SelectMany(ability => ability.AbilityEffects, (ability, effect) => (ability, effect))
                .Where(entry => !keepsStatuses || entry.effect is not ApplyStatusAbilityEffectData)
                .ToLookup(entry => cycle == EClockCycle.None || entry.ability.ClockCycle == EClockCycle.None || entry.ability.ClockCycle == cycle, entry => entry.effect);

            // What ends goes first: the day's attack would keep the night's away, and then leave none.
            foreach (var effect in effects[false])
            {
                // Each task is waited for, so all removals for this player are over before the
                // first effect is applied.
                yield return effect.GetHandler().RemoveEffect(args);
            }

            foreach (var effect in effects[true])
            {
                yield return effect.GetHandler().ApplyEffect(args);
            }
        }
    }
}
