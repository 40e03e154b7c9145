/*
 * Ties a pattern of tiles and a spell to a status that guards the owner's surroundings.
 * OnEnterTile returns a cast on the entrant when it belongs to another player and its tile is in
 * the pattern, else null; OnRemove destroys the owner.
 */
using System.Collections;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Casts a spell on each enemy that comes near. The owner ends with the status.</summary>
public sealed class TheLastBreathStatusEffectData : BaseStatusEffectData
{
    public GridPatternId Pattern { get; init; } = GridPatternId.Invalid;

    public int HirelingIndex { get; init; }

    public SpellId SpellToCast { get; init; } = SpellId.Invalid;

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new TheLastBreathStatusEffect(this, status);
}

internal sealed class TheLastBreathStatusEffect(TheLastBreathStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override IEnumerator? OnEnterTile(EntityId entityId, int tile) =>
        Entities.GetPlayerId(entityId) != Owner.OwnerId && IsInPattern(tile) ? CastOn(entityId, data.SpellToCast, OwnerEntityId) : null;

    public override void OnRemove()
    {
        if (Owner.Exists)
        {
            Entities.EntitySystem<EntityDestroyedEntitySystem>().DestroyEntity(OwnerEntityId);
        }
    }

    /// <summary>
    /// The pattern is laid around the owner's present tile at each call, so it follows the owner.
    /// Its orientation is UP whichever player the owner belongs to.
    /// </summary>
    private bool IsInPattern(int tile) =>
        data.Pattern.IsValid && Grid.IsOnBoard(OwnerEntityId)
        && Grid.GetTilePattern(Grid.GetEntityTile(OwnerEntityId), Databases.GridPaterns[data.Pattern].GetGridPattern(EBoardOrientation.UP)).Contains(tile);
}
