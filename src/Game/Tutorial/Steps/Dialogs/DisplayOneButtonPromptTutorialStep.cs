/*
 * Hands a popup with one button to Tell and returns that routine as its own, so the step lasts as
 * long as the popup's routine. The texts are looked up when the popup calls the lambdas.
 */
using System.Collections;
using Fennow.Engine.Localisation;
using Fennow.Game.UI.Framework.Popups;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Dialogs;

/// <summary>Shows a message and waits for its button.</summary>
public sealed class DisplayOneButtonPromptTutorialStep : BaseTutorialStep
{
    [Term]
    public string Title { get; init; } = "";

    [Term]
    public required string Message { get; init; }

    protected override IEnumerator PlayStep_internal() =>
        Tell(new SingleButtonPopupPromptControllerInfo { Title = texts => texts[Title], Message = texts => texts[Message] });
}
