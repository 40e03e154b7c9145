using System.Numerics;
using Fennow.Game.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.LifeBars;

/// <summary>Gives every hero and hireling a bar in the HUD. A match without a HUD has none.</summary>
public interface ILifeBarModule : IBaseGameplayModule
{
    /// <summary>A selected bar is larger and shows the unit's statuses in full. Who is in hand or under the pointer has one.</summary>
    void LifeBarSelected(EntityId entityId, bool selected);

    /// <summary>Shows what the unit would lose and what would be left, until it is switched off.</summary>
    void EnableDamagePrevision(EntityId entityId, bool isEnable, int damage = 0);

    /// <summary>Says something beside the unit's bar; nothing with an empty text.</summary>
    void ShowNote(EntityId entityId, string text);

    /// <summary>Whose bar is seen at a point of the viewport, if any.</summary>
    EntityId UnitAt(Vector2 position);
}
