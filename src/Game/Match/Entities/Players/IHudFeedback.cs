using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>What the HUD has to learn of the choices that the player makes on the board.</summary>
public interface IHudFeedback
{
    /// <summary>The aiming was cancelled: no card, hireling or ability is chosen any more.</summary>
    void ResetSelection();

    /// <summary>The chosen card, summons or ability has been aimed and is on its way.</summary>
    void CastSpell(SpellId spellId);

    void SelectedEntityState(EntityId entityId, bool isSelected);
}
