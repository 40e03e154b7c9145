using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;

namespace Fennow.Game.Presentation.Effects.Statuses;

/// <summary>Fits a status effect to the unit on its tile, afresh each time that it is shown.</summary>
public abstract class FxPosition : Component
{
    private Vector3 restingPosition;
    private Vector3 restingScale;

    /// <summary>How far it is raised on such a unit.</summary>
    protected abstract float OffsetY(CharacterDefinition characterDefinition);

    protected override void OnCreated() => (restingPosition, restingScale) = (Transform.LocalPosition, Transform.LocalScale);

    protected override void OnEnabled()
    {
        var (grid, entities) = (GamePlayEngine.Module<IGridModule>(), GamePlayEngine.Module<IEntityModule>());
        (Transform.LocalPosition, Transform.LocalScale) = (restingPosition, restingScale);
        var unit = grid.GetEntitiesOnTile(grid.WorldToIndex(Transform.Position)).Select(id => entities.GetEntity(id)).FirstOrDefault(static piece => piece.IsUnit);
        if (unit.Definition is CharacterDefinition character)
        {
            UpdatePosition(character);
        }
    }

    private void UpdatePosition(CharacterDefinition character)
    {
        Transform.LocalPosition += Vector3.UnitY * OffsetY(character);
        Transform.LocalScale *= character.StatusFxScale;
    }
}
