using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>Which entities a spell or an ability may concern: all of its blocks have to pass.</summary>
public sealed class TargetValidationBlock
{
    public IReadOnlyList<TargetValidationSubBlock> AndValidation { get; init; } = [];

    public bool IsValid(EEntitySide alignement, in Entity toValidate)
    {
        for (var i = 0; i < AndValidation.Count; i++)
        {
            if (!AndValidation[i].IsValid(alignement, toValidate))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Whatever is not the player's own is an enemy, neutral pieces too.</summary>
    public bool IsValid(PlayerId sourceOwner, in Entity toValidate) =>
        IsValid(toValidate.OwnerId == sourceOwner ? EEntitySide.Ally : EEntitySide.Enemy, toValidate);

    /// <summary>Seen from the owner of <paramref name="alignementSource"/>, which is the caster of a spell.</summary>
    /// <remarks>A caster that is gone has neither allies nor enemies: its spell does not turn on its own side.</remarks>
    public bool IsValid(EntityId alignementSource, EntityId toValidate)
    {
        var entities = GamePlayEngine.Module<IEntityModule>();
        var (source, entity) = (entities.GetEntity(alignementSource), entities.GetEntity(toValidate));
        return source.Id == EntityId.Invalid ? IsValid(EEntitySide.Neutral, entity) : IsValid(source.OwnerId, entity);
    }
}
