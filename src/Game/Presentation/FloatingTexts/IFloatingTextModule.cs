using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Game.Match;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.FloatingTexts;

/// <summary>Lets numbers and words rise in the HUD. Those over the same thing come one after the other; without a HUD none is shown.</summary>
public interface IFloatingTextModule : IBaseGameplayModule
{
    /// <param name="offset">How far above the piece's feet it begins.</param>
    void AddFloatingText(EntityId entityId, string text, FloatingTextType type, float offset = 1);

    /// <param name="anchor">An object of the world, or an element of the HUD.</param>
    /// <param name="offset">Upwards, in world units or in pixels.</param>
    void AddFloatingText(Transform anchor, string text, FloatingTextType type, float offset);

    /// <param name="viewportPoint">From 0 to 1, from the bottom left.</param>
    void AddFloatingText(Vector2 viewportPoint, string text, FloatingTextType type);

    /// <summary>The translated words for a refusal, for whoever lets them rise. Only those of the configuration have any.</summary>
    string GetErrorLoc(EUserActionError error);

    /// <summary>Takes away all that show or wait.</summary>
    void Clear();
}
