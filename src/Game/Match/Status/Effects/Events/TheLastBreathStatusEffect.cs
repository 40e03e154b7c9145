/*
 * Casts a spell on units of other players that enter a pattern of tiles around the owner, and
 * destroys the owner when the status is removed.
 */
using System.Collections;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <inheritdoc cref="TheLastBreathStatusEffectData"/>
internal sealed class TheLastBreathStatusEffect(TheLastBreathStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override IEnumerator? OnEnterTile(EntityId entityId, int tile) =>
        Entities.GetPlayerId(entityId) != Owner.OwnerId && IsInPattern(tile) ? CastOn(entityId, data.SpellToCast, OwnerEntityId) : null;

    public override void OnRemove()
    {
        // An owner that no longer exists is left alone.
        if (Owner.Exists)
        {
            Entities.EntitySystem<EntityDestroyedEntitySystem>().DestroyEntity(OwnerEntityId);
        }
    }

    /// <summary>
    /// The first two tests keep an unset pattern and an owner off the board from reaching the
    /// lookups.
    /// </summary>
    private bool IsInPattern(int tile) =>
        data.Pattern.IsValid && Grid.IsOnBoard(OwnerEntityId)
        && Grid.GetTilePattern(Grid.GetEntityTile(OwnerEntityId), Databases.GridPaterns[data.Pattern].GetGridPattern(EBoardOrientation.UP)).Contains(tile);
}
