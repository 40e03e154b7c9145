using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>
/// One of the things that a live status does. A kind overrides the events that concern it; it hears them for as long as
/// its status lasts. Where an event gives a procedure, the next effect waits for it; null is no answer.
/// </summary>
internal abstract class BaseStatusEffect(CompositeStatus status)
{
    protected static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    protected static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    protected static IStatusModule Statuses => GamePlayEngine.Module<IStatusModule>();

    protected static IDatabasesModule Databases => GameEngine.Module<IDatabasesModule>();

    protected CompositeStatus Status => status;

    protected EntityId OwnerEntityId => status.Owner;

    protected Entity Owner => Entities.GetEntity(OwnerEntityId);

    public virtual void OnApply()
    {
    }

    public virtual void OnStackChange()
    {
    }

    /// <summary>For kinds that answer when their owner is about to act, and when it has: nothing in a match asks them yet.</summary>
    public virtual IEnumerator? OnOwnerActivation() => null;

    /// <inheritdoc cref="OnOwnerActivation"/>
    public virtual IEnumerator? OnOwnerPostActivation() => null;

    /// <summary>Undoes <see cref="OnApply"/>. The owner may have left the match.</summary>
    public virtual void OnRemove()
    {
    }

    /// <summary>Comes in place of <see cref="OnRemove"/>, for what would outlast the match.</summary>
    public virtual void OnMatchEnd()
    {
    }

    public virtual bool HasRestriction(EStatusRestriction restriction) => false;

    /// <summary>Gives the price of a spell of the owner.</summary>
    /// <param name="isCast">False when somebody only asks.</param>
    public virtual int OnSpellCostModifier(int cost, bool isCast) => cost;

    /// <summary>
    /// The owner hits, or somebody asks what the blow would do (<see cref="HitInfo.Forecast"/>): change the hit as if it
    /// were dealt. Statuses stay as they are then, and what is thrown back is only noted; what else is to happen has to ask.
    /// </summary>
    public virtual void OnDamageDone(HitInfo hit)
    {
    }

    /// <summary>The owner is hit, or would be: see <see cref="OnDamageDone"/>.</summary>
    public virtual void OnDamageReceived(HitInfo hit)
    {
    }

    /// <summary>The owner is healed.</summary>
    public virtual void OnHealReceived(HealInfo heal)
    {
    }

    /// <summary>The owner has got a status, which may be this one.</summary>
    public virtual void OnStatusAdded(StatusDataId statusId)
    {
    }

    /// <summary>The owner has lost a status, which may be this one.</summary>
    public virtual void OnStatusRemoved(StatusDataId statusId)
    {
    }

    public virtual void OnSwitchPhase(IClockState clockState)
    {
    }

    public virtual IEnumerator? OnStartTurn(PlayerId player) => null;

    public virtual IEnumerator? OnEntityCastSpell(EntityId casterId, SpellId spellId) => null;

    public virtual IEnumerator? OnEntityMoved(EntityId moverId) => null;

    public virtual IEnumerator? OnEnterTile(EntityId entityId, int tile) => null;

    public virtual IEnumerator? OnEnterGuardZone(EntityId guardZoneOwner, EntityId entityEntering) => null;

    /// <summary>The owner has no hit points left and begins to fall.</summary>
    public virtual void OnFall()
    {
    }

    /// <summary>The unit has fallen.</summary>
    public virtual IEnumerator? OnEntityDeath(EntityId deadId) => null;

    /// <summary>On this very piece. Nothing is cast when one of the two is not on the board.</summary>
    protected static IEnumerator CastOn(EntityId target, SpellId spellId, EntityId caster)
    {
        if (Grid.IsOnBoard(caster) && Grid.IsOnBoard(target))
        {
            yield return GamePlayEngine.Module<ISpellModule>().Cast(spellId, [new SpellTarget(Grid.GetEntityTile(target), target)], caster);
        }
    }

    /// <summary>The owner aims at the tile of a piece; the spell's definition says who is hit.</summary>
    protected IEnumerator CastOnTileOf(EntityId target, SpellId spellId)
    {
        if (Grid.IsOnBoard(OwnerEntityId) && Grid.IsOnBoard(target))
        {
            yield return GamePlayEngine.Module<ISpellModule>().Cast(spellId, [Grid.GetEntityTile(target)], OwnerEntityId);
        }
    }

    protected void GiveStatus(StatusDataId statusId, EntityId target) => Statuses.AddStatus(new StatusInfoToAdd(OwnerEntityId, target, statusId));

    /// <summary>Deals a fraction of a hit in the owner's name. Shields work on it, but nothing answers it.</summary>
    protected void Reflect(HitInfo hit, int percentage, EntityId target)
    {
        var reflection = new HitInfo
        {
            Source = OwnerEntityId,
            Target = target,
            Damage = Percentage.Of(percentage, hit.Damage),
            Reflected = true,
            SpellId = hit.SpellId,
        };
        if (hit.Forecast is { } forecast)
        {
            forecast.Add(reflection);
        }
        else
        {
            Entities.EntitySystem<ReceiveDamageEntitySystem>().ReceiveDamage(reflection);
        }
    }

    /// <summary>Whether a unit deals it to somebody else, and not as an answer to another hit.</summary>
    protected static bool CanBeAnswered(HitInfo hit) => !hit.Reflected && hit.Source != hit.Target && Entities.GetEntity(hit.Source).IsUnit;
}
