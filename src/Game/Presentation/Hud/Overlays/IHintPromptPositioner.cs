using Fennow.Engine.UI;

namespace Fennow.Game.Presentation.Hud.Overlays;

/// <summary>Keeps a hint, an arrow or an overlay element in its place; it is asked each frame.</summary>
public interface IHintPromptPositioner
{
    void Position(RectTransform rect);
}
