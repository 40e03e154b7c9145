using Fennow.Game.Match;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Lets numbers and words rise over the pieces.</summary>
// Not built yet: its module.
public interface IFloatingTextModule : IBaseGameplayModule
{
    /// <param name="offset">How far above the piece's feet it begins.</param>
    void AddFloatingText(EntityId entityId, string text, FloatingTextType type, float offset = 1);
}
