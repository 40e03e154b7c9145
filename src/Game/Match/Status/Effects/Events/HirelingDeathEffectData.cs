/*
 * Answers the death of a hireling on the owner's side with the spell set for its summon slot.
 * OnEntityDeath filters by type and player, then CastForSlotOf finds the slot by comparing
 * definitions.
 */
using System.Collections;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Casts a spell where a hireling of the owner dies.</summary>
public sealed class HirelingDeathEffectData : BaseStatusEffectData
{
    /// <summary>One for each place in which a hireling can be summoned.</summary>
    public IReadOnlyList<SpellId> SpellToCast { get; init; } = [];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new HirelingDeathEffect(this, status);
}

internal sealed class HirelingDeathEffect(HirelingDeathEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override IEnumerator? OnEntityDeath(EntityId deadId) =>
        Entities.GetEntity(deadId) is { Type: EEntityType.Hireling } dead && dead.OwnerId == Owner.OwnerId ? CastForSlotOf(dead) : null;

    private IEnumerator CastForSlotOf(Entity dead)
    {
        var hirelings = GamePlayEngine.Module<IInGameHirelingsModule>();
        var summons = GamePlayEngine.Module<IPlayerModule>().GetPlayerInfo(dead.OwnerId).Minions;
        // Pairs by position, and Zip stops at the shorter list: with 3 summons and 2 spells, the
        // third summon has no spell.
        foreach (var (summonSpell, spellToCast) in summons.Zip(data.SpellToCast))
        {
            // The loop does not stop at a match, so two slots that summon the same hireling each
            // cast their spell.
            if (hirelings.GetSummonedHireling(summonSpell) == dead.DefinitionId)
            {
                yield return CastOn(dead.Id, spellToCast, dead.Id);
            }
        }
    }
}
