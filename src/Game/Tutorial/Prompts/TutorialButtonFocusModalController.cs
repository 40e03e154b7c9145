using System.Collections;
using System.Numerics;
using Fennow.Engine.UI;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

public enum EPressType
{
    Default = 0,
    LongPress = 1,
}

/// <param name="ButtonParent">What the player can press.</param>
/// <param name="ButtonToClick">Gets the press after <paramref name="OnClick"/> has heard of it.</param>
/// <param name="Positioner">Places the arrow's tip.</param>
/// <param name="PointsLater">Whether the arrow waits for <see cref="TutorialButtonFocusModalView.Point"/>.</param>
public sealed record TutorialButtonFocusModalControllerInfo(
    RectTransform ButtonParent,
    UButton? ButtonToClick,
    Action? OnClick,
    Vector2 ArrowOffset,
    ENarrativePromptDirection ArrowDirection,
    EPressType PressType,
    IHintPromptPositioner Positioner,
    bool PointsLater = false) : IScreenControllerInfo;

/// <summary>Leaves the player one button to press. Whoever shows it closes it.</summary>
public sealed class TutorialButtonFocusModalController : ScreenController<TutorialButtonFocusModalView>
{
    protected override IEnumerator Initialize_Internal()
    {
        Screen.UpdateFakeButton(Info<TutorialButtonFocusModalControllerInfo>());
        yield break;
    }
}
