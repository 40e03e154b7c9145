/*
 * Supplies samples of the widget gallery and of the screens shared by all subjects. The gallery
 * samples run on their own and differ only in the control that is clicked after loading; the
 * others show a managed screen, either with the controller info it needs or by an action that
 * makes it appear.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Samples;

/// <summary>The gallery of widgets, and the screens that every subject uses.</summary>
internal sealed class FrameworkSamples : ISampleList
{
    /// <summary>
    /// The names passed to Gallery.Show must match objects in its scene: a name that is not found
    /// is not clicked, and the sample stays on the first page.
    /// </summary>
    public IEnumerable<Sample> Samples =>
    [
        new StandaloneSample("gallery", Gallery.Show),
        new StandaloneSample("gallery-dialog", static platform => Gallery.Show(platform, "dialogButton")),
        new StandaloneSample("gallery-lists", static platform => Gallery.Show(platform, "listsTab")),
        new StandaloneSample("gallery-pictures", static platform => Gallery.Show(platform, "picturesTab")),
        ManagedSample.With(EScreen.KeyboardInputPreviewPrompt, static () => new KeyboardInputPreviewPromptControllerInfo(static _ => { })),
        ManagedSample.With(EScreen.PopupPrompt, SamplePopup),
        ManagedSample.By(EScreen.ProcessingModal, static () => GameEngine.Module<IProcessingModule>().AddProcessing("Sample")),
    ];

    /// <summary>
    /// Texts are given as functions of the text table, so they are looked up when the popup asks
    /// for them.
    /// </summary>
    private static DualButtonPopupPromptControllerInfo SamplePopup() => new()
    {
        Title = static texts => texts["Screens/PopupPrompt/TitleNotificationPermission"],
        Message = static texts => texts["Screens/PopupPrompt/MessageNotificationPermission"],
        Confirm = static texts => texts["Screens/PopupPrompt/ButtonNotificationPermissionContinue"],
        Cancel = static texts => texts["Screens/PopupPrompt/ButtonNotificationPermissionCancel"],
        IconId = new TextureId("navigation/DailyRewards"),
    };
}
