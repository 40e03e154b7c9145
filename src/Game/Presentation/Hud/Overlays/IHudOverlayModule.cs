using System.Numerics;
using Fennow.Engine.Templates;
using Fennow.Game.Match;

namespace Fennow.Game.Presentation.Hud.Overlays;

/// <summary>Keeps elements of the interface, such as a pointing hand, over places of the board while the camera moves. All go with the match.</summary>
public interface IHudOverlayModule : IBaseGameplayModule
{
    /// <param name="template">Its root has the class <see cref="HudOverlayElement"/>.</param>
    /// <param name="getPosition">A point of the world; asked each frame.</param>
    HudOverlayElement AddOverlayElement(Template template, Func<Vector3> getPosition);

    /// <param name="template">Its root has the class <see cref="HudOverlayElement"/>.</param>
    /// <param name="positioner">Places it at once, and then each frame.</param>
    HudOverlayElement AddOverlayElement(Template template, IHintPromptPositioner positioner);

    /// <summary>Does nothing for one that is gone.</summary>
    void RemoveOverlayElement(HudOverlayElement overlay);
}
